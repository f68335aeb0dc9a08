namespace Gildrun.LocalServer.Groups;

/// <summary>Why a clan's path refuses.</summary>
enum ClanCode
{
    NoSuchClan = 1,
    NameTaken = 2,
    HasClan = 3,
    NotLeader = 4,

    /// <summary>The one to be let in has a clan by now.</summary>
    FoundAnother = 5,

    NoName = 6,
    Full = 7,
    HasAsked = 8,
    HasNotAsked = 9,
    NoMember = 10,
    HasMembers = 11,
    LeaderStays = 12,
    LevelTooLow = 13,
    NoneFits = 14,
    NoDeputy = 15,
    EnoughDeputies = 16,
    NotEnoughCoins = 17,
}
