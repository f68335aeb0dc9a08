namespace Gildrun.Net.Clans;

/// <summary>A clan after a member was removed.</summary>
public sealed class AdminKickMemberData : BaseClanData
{
    public int slot_remain;
}
