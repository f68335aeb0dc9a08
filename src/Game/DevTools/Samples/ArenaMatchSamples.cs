/*
 * Lists the arena's popups, all but the first of them shown over a battle that InMatch dresses up
 * as an arena match. Each sample hands InMatch the step that opens its popup.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;

namespace Gildrun.DevTools;

sealed class ArenaMatchSamples : PopupSamples
{
    const int LongWait = 60;

    /// <summary>
    /// World and InBattle are set here for the whole list, so a sample added to OverAMatch gets
    /// them too.
    /// </summary>
    protected override Sample[] Samples => [Of<PopupArenaInfomation>(), .. OverAMatch.Select(sample => sample with { World = 6, InBattle = true })];

    Sample[] OverAMatch =>
    [
        Of<PopupArenaBattleStart>(popup => InMatch(() => popup.Show(() => { }, LongWait))) with { ClosedByGame = true },
        Of<PopupPerkArena>(popup => InMatch(() => popup.Show(null))),
        Of<PopupPerkArena>(popup => InMatch(() => Guide(popup))) with { Variant = "Guide", Seconds = 2 },
        Of<PopupArenaPause>(popup => InMatch(() => Pause(popup))),
        Of<UIArenaMatchComplete>(popup => InMatch(() => popup.Show(isWin: true, Prize(points: 30)))) with { Seconds = 2 },
        Of<UIArenaMatchComplete>(popup => InMatch(() => popup.Show(isWin: false, Prize(points: -6)))) with { Variant = "Defeat", Seconds = 2 },
    ];

    static GameDataManager Run => GameDataManager.getInstance();

    static OfferData Prize(int points) => new() { arena_token = 14, arena_point = points };

    /// <summary>
    /// Opens the popup last, when mode, opponent and points are in place, the perk choice is hidden
    /// and the game is paused.
    /// </summary>
    static void InMatch(Action open)
    {
        Run.GoOnAs(GameMode.Arena);
        Run.m_ArenaOpponentData = ArenaMirror.Of("Juno");
        GameConfigManager.ARENA_CURRENT_POINT = 120;
        PopupPerkStart.ForceHide();
        InGameManager.PauseGame();
        open();
    }

    /// <summary>
    /// Show comes first, as the click needs a card to fall on.
    /// </summary>
    static void Guide(PopupPerkArena popup)
    {
        popup.Show(null);
        popup.Cards.First().OnClickPerk();
    }

    /// <summary>
    /// Perks 1 to 3 of the full list become the active ones and 4 to 6 the passive, so none appears
    /// twice. Both lists are filled before the popup opens.
    /// </summary>
    static void Pause(PopupArenaPause popup)
    {
        Run.m_ListPerks = [.. Run.m_ListAllPerks.Take(3)];
        Run.m_ListPassivePerks = [.. Run.m_ListAllPerks.Skip(3).Take(3)];
        popup.ShowSettings(isInGame: true, () => { });
    }
}
