using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The rules of the tower's running season: the perks that it bans, and how many of a kind a hero may hold.</summary>
public sealed class EndlessSeasonManager : SingletonObject<EndlessSeasonManager>
{
    /// <summary>The end of the season by the device's clock, which the rules go by.</summary>
    DateTime endTime;

    /// <summary>The running season is known.</summary>
    public bool isValidData { get; private set; }

    public List<PerkType> m_ListPerkBan { get; private set; } = [];

    public int m_PerkLimit { get; private set; } = GameDataManager.PerkLimitOf(null);

    /// <summary>Whether the rules are known just now. If they are not, the server is asked, for the next time.</summary>
    public bool ValidateEndlessSeasonData()
    {
        if (isValidData && Clock.Now > endTime) isValidData = false;
        if (!isValidData) LoadEndlessSeasonData().Forget("Loading the endless season");
        return isValidData;
    }

    /// <summary>The rules for a run that begins now; without a season nothing is banned.</summary>
    public (List<PerkType> Banned, int PerkLimit) GetSeasonRules() =>
        ValidateEndlessSeasonData() ? ([.. m_ListPerkBan], m_PerkLimit) : ([], GameDataManager.PerkLimitOf(null));

    /// <summary>Takes a season that the server has told of.</summary>
    public void Take(EndlessSeasonInfoData season)
    {
        isValidData = true;
        endTime = Clock.ToLocal(season.end_date);
        m_PerkLimit = GameDataManager.PerkLimitOf(season.data?.perk_limit);
        m_ListPerkBan = [.. (season.data?.perk_ban ?? "").Split(',').Select(Named).OfType<PerkType>()];
    }

    static PerkType? Named(string name) => Enums.TryNamed(name, out PerkType perk) ? perk : null;

    async Task LoadEndlessSeasonData()
    {
        var (ok, response) = await APIHelper.EndlessGetCurrentSeasonInfoAsync();
        if (ok && response?.data is { } season) Take(season);
    }
}
