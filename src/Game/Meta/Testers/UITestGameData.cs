/*
 * Shows the rows from Values in a recycling list, and applies edits through Set, which hands them
 * to the rules and refreshes the rows if they are accepted. The four tier toggles act as one
 * choice, because each change ends in UpdateUI, which marks the tier now in force. Clan coins take
 * another way: AddClanToken asks the server and refreshes once the call is over.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Testers;

/// <summary>The editor of the save: a row for each number, in named groups.</summary>
public sealed partial class UITestGameData : Component
{
    const string ConfigSetKey = "config_test";

    [Child] RecyclingList m_Rows = null!;
    [Child] Label m_LbUserSegment = null!;
    [Child] TextField m_EdtConfigTest = null!;
    [Child] Toggle m_ToggleTier_NonSpender = null!;
    [Child] Toggle m_ToggerTier_Minnow = null!;
    [Child] Toggle m_ToggerTier_Dolphin = null!;
    [Child] Toggle m_ToggerTier_Whale = null!;

    /// <summary>
    /// One list for both uses, so the toggle that OnCreate wires to a tier is the one that UpdateUI
    /// marks for it.
    /// </summary>
    IEnumerable<(Toggle Switch, MyUserSegment Tier)> Tiers =>
    [
        (m_ToggleTier_NonSpender, MyUserSegment.Tier_NonSpender), (m_ToggerTier_Minnow, MyUserSegment.Tier_Minnow),
        (m_ToggerTier_Dolphin, MyUserSegment.Tier_Dolphin), (m_ToggerTier_Whale, MyUserSegment.Tier_Whale),
    ];

    public void Show(bool isShow)
    {
        Object.SetActive(isShow);
        if (isShow) UpdateUI();
    }

    public void UpdateUI()
    {
        // The segment and the rows read the save, so nothing is filled in before there is one.
        if (DBHelper.GetGameData() is null) return;

        m_EdtConfigTest.Text = GamePlayerPrefs.GetString(ConfigSetKey);
        m_LbUserSegment.SetTerm("Tester/segment", DBHelper.State.GetUserSegement());
        var tierNow = UserSegmentManager.GetDefaultUserSegmentByCountry();
        foreach (var (toggle, tier) in Tiers) toggle.SetSilently(tier == tierNow);
        m_Rows.SetItems(Values(), (TestValueRow row, TestValue value) => row.Show(value, Set));
        Messages.Post(GameEvent.UPDATE_MONEY);
    }

    /// <summary>Signs out, and then loads that set of the configuration; empty is the usual one.</summary>
    public void SetConfigTest()
    {
        string set = m_EdtConfigTest.Text.Trim();
        AccountExit.SignOut(then: () => GamePlayerPrefs.SetString(ConfigSetKey, set)).Forget("Changing the configuration's set");
    }

    protected override void OnCreate()
    {
        foreach (var (toggle, tier) in Tiers)
        {
            // Switching a toggle off sets no tier; UpdateUI then switches it on again if its tier
            // is still in force.
            toggle.Changed += isOn =>
            {
                if (isOn) UserSegmentManager.SetCountryCodeByTier(tier);
                UpdateUI();
            };
        }
    }

    internal void Set(TestValue value, int number)
    {
        if (!Claiming.Accept(OfflineLogic.ChangeForTest(gameData => value.Set?.Invoke(gameData, number)))) return;

        // Comes before UpdateUI, whose label shows the segment.
        if (value.Segments) UserSegmentManager.CheckMyUserSegment();
        UpdateUI();
    }

    async Task AddClanToken(int amount)
    {
        // The same text is sent and then handed on with the answer, so the amount applied is the
        // amount asked for.
        string request = Json.Write(new { type = "clan_token", clan_token = amount });
        await new ServerCall { Errors = ErrorTexts.Clan }.Send<PlayerClanResponse>(
            answered => APIHelper.UpdatePlayerClanTokenData(request, answered));
        UpdateUI();
    }
}
