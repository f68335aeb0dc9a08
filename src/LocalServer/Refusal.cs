namespace Gildrun.LocalServer;

/// <summary>The error codes that this server answers.</summary>
enum Refusal
{
    NoToken = 1,
    NotAllowed = 2,
    OnAnotherDevice = 3,
    WrongToken = 4,
    NoPlayer = 8,
    UnknownIdentity = 12,
    NameTaken = 27,
    WrongHash = 30,
    WrongIdentity = 123,
    WrongSecret = 2200,
    TooManyTries = 2201,
    OddIdentityName = 2202,
    OddPassword = 2203,
    OtherGameHasAccount = 2204,
    UnknownGiftCode = 1400,
    UsedGiftCode = 1401,
    NoRival = 2003,
    UnknownPlayer = 2100,
    Oneself = 2101,
    FriendsAlready = 2102,
    AskedAlready = 2103,
    FriendsFull = 2104,
    TheirFriendsFull = 2105,
    NoRequest = 2106,
    NoFriends = 2107,
    GivenAlready = 2108,
    NoGift = 2109,

    /// <summary>The code of somebody whom the player has brought himself.</summary>
    OwnGuest = 2110,
}
