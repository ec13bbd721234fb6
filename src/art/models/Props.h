#pragma once

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"

/// Small things to furnish models and landscapes with. `at` is on the ground; sizes are in the builder's units.
namespace tramvik::props {

void Tree(MeshBuilder& mesh, Vec3 at, float height, Color leaves = palette::Leaf);
void Pine(MeshBuilder& mesh, Vec3 at, float height, Color needles = palette::Needle);
void Palm(MeshBuilder& mesh, Vec3 at, float height);
void Cactus(MeshBuilder& mesh, Vec3 at, float height);
void Bush(MeshBuilder& mesh, Vec3 at, float radius, Color leaves = palette::Leaf);
void Rock(MeshBuilder& mesh, Vec3 at, float radius, Color color = palette::Rock);
void Cloud(MeshBuilder& mesh, Vec3 centre, float radius, Color color = palette::White);
void Pond(MeshBuilder& mesh, Vec3 at, float radius);
void Fountain(MeshBuilder& mesh, Vec3 at, float radius);

void Fence(MeshBuilder& mesh, Vec3 from, Vec3 to, float height, Color color = palette::White);
void Lamp(MeshBuilder& mesh, Vec3 at, float height);
void Flag(MeshBuilder& mesh, Vec3 at, float height, Color color);
void Flagpole(MeshBuilder& mesh, Vec3 at, float height);
void FlagCloth(MeshBuilder& mesh, Vec3 at, float height, Color color);
/// These three lie along z.
void Lorry(MeshBuilder& mesh, Vec3 at, float length, Color cab, Color box = palette::White);
void Car(MeshBuilder& mesh, Vec3 at, float length, Paint paint);
void Container(MeshBuilder& mesh, Vec3 at, Vec3 size, Color color);
void Crate(MeshBuilder& mesh, Vec3 at, float size, Color color = palette::Wood);
void Barrel(MeshBuilder& mesh, Vec3 at, float height, Color color);
/// Loose goods, covering `size`.
void Heap(MeshBuilder& mesh, Vec3 at, Vec3 size, Color color);
void Logs(MeshBuilder& mesh, Vec3 at, Vec3 size, Color color = palette::Brown);

void Chimney(MeshBuilder& mesh, Vec3 at, float radius, float height);
void Tank(MeshBuilder& mesh, Vec3 at, float radius, float height, Color band);
/// A four-legged steel tower that narrows from `width` to `topWidth`.
void Lattice(MeshBuilder& mesh, Vec3 at, float width, float topWidth, float height, Color color);
/// A tower crane whose jib points along x.
void Crane(MeshBuilder& mesh, Vec3 at, float height, float reach, Color color = palette::Yellow);
/// Poles and planks round a building site of `size`.
void Scaffold(MeshBuilder& mesh, Vec3 at, Vec3 size);

} // namespace tramvik::props
