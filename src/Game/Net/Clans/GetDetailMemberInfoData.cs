using Gildrun.Net.Account;

namespace Gildrun.Net.Clans;

/// <summary>A clan member's profile.</summary>
public sealed class GetDetailMemberInfoData : PlayerProfileData
{
    public ClanData? clan;
}
