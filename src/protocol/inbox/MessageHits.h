/*
 * Pairs the requests that claim inbox messages and community news with their answers. Each request
 * names its response type as a template argument, which ties the two together at compile time, and
 * carries one string id. Both pass `EConsistencyCheck::Off`.
 */
#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/Hit.h"

#include <string>
#include <vector>

namespace tramvik {

/// The answer to `CHitClaimMessagesRequest`.
struct CHitClaimMessagesResponse final : CHitResponse<EHit::ClaimMessagesResponse> {
    // May be null, so test it before reading.
    Nullable<CModifiedDataDto> ModifiedData;
    // A list, although the request names one message; don't assume exactly one entry.
    std::vector<std::string> ReadedMessages;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, ModifiedData, ReadedMessages)
};

/// Marks a message as read and takes its reward.
struct CHitClaimMessagesRequest final
    : CHitRequest<EHit::ClaimMessagesRequest, CHitClaimMessagesResponse, EConsistencyCheck::Off> {
    // Must be declared, since the constructor below suppresses the implicit default one.
    CHitClaimMessagesRequest() = default;
    explicit CHitClaimMessagesRequest(std::string messageId) : MessageId(std::move(messageId)) {}

    std::string MessageId;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, MessageId)
};

/// The answer to `CHitClaimCommunityNewsRequest`.
struct CHitClaimCommunityNewsResponse final : CHitResponse<EHit::ClaimCommunityNewsResponse> {
    std::vector<std::string> RedNews;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, RedNews)
};

/// Marks an item of community news as read.
struct CHitClaimCommunityNewsRequest final
    : CHitRequest<EHit::ClaimCommunityNewsRequest, CHitClaimCommunityNewsResponse, EConsistencyCheck::Off> {
    CHitClaimCommunityNewsRequest() = default;
    explicit CHitClaimCommunityNewsRequest(std::string articleId) : ArticleId(std::move(articleId)) {}

    std::string ArticleId;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, ArticleId)
};

} // namespace tramvik
