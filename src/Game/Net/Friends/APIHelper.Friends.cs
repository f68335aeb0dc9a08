/*
 * Reads friends, requests and gifts with Get, and sends each change through PostHashed. The answer
 * types named here are those declared in Gildrun.Net itself, because the enclosing namespace is
 * searched before imported ones; Gildrun.Net.Friends has types of the same names that are not
 * interchangeable with them.
 */
namespace Gildrun.Net;

// Friends and their gifts. Each "data" is a JSON text that the calling screen has made.
public static partial class APIHelper
{
    public static void AddFriend(string data, Answered<AddFriendResponse>? callback) => PostHashed("/friend/add-friend", data, callback);

    /// <summary>
    /// Takes pageSize before page, both int, so swapped arguments would still compile and ask for
    /// the wrong page.
    /// </summary>
    public static void SearchFriend(string friend_name, int pageSize, int page, Answered<SearchFriendResponse>? callback) =>
        Get("/friend/search", callback, ("text", friend_name), ("page", page), ("pageSize", pageSize));

    public static void GetListFriend(Answered<GetListFriendResponse>? callback) => Get("/friend/list", callback);

    public static void GetListFriendRequest(int pageSize, int page, Answered<GetListFriendRequestResponse>? callback) =>
        Get("/friend/list-request", callback, ("page", page), ("pageSize", pageSize));

    public static void GetFriendDetail(string friend_uid, Answered<GetFriendDetailResponse>? callback) =>
        Get("/friend/detail", callback, ("friend_uid", friend_uid));

    /// <summary>
    /// The friend is named in the query and the body stays empty, unlike accepting or declining,
    /// which send a JSON body.
    /// </summary>
    public static void RemoveFriend(string friend_uid, Answered<BaseFriendResponse>? callback) =>
        PostHashed("/friend/unfriend", "", callback, ("friend_uid", friend_uid));

    public static void AcceptFriend(string data, Answered<BaseFriendResponse>? callback) =>
        PostHashed("/friend/accept-request", data, callback);

    public static void DeclineFriend(string data, Answered<BaseFriendResponse>? callback) =>
        PostHashed("/friend/ignore-request", data, callback);

    public static void GetListGift(Answered<FriendListGiftGivenResponse>? callback) => Get("/friend/list-gift", callback);

    /// <summary>
    /// Shares its answer type with GetListGift, so only the path tells gifts sent from the others.
    /// </summary>
    public static void GetListGiftSent(Answered<FriendListGiftGivenResponse>? callback) => Get("/friend/list-gift-sending", callback);

    public static void ClaimGift(string data, Answered<BaseFriendResponse>? callback) => PostHashed("/friend/claim-gift", data, callback);

    public static void SendGift(string data, Answered<FriendGiveGiftResponse>? callback) =>
        PostHashed("/friend/give-gift", data, callback);

    /// <summary>Gifts for many friends go the same way; "data" lists them.</summary>
    public static void SendGiftAll(string data, Answered<FriendGiveGiftResponse>? callback) => SendGift(data, callback);
}
