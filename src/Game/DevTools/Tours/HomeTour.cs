/*
 * Explores the battle's tab by pressing the first reachable button not tried yet, until none is
 * left. The buttons are listed anew each round, so one that appears only after another press is
 * still found. A press counts as working when Look gives a different text than before it, and the
 * tour then returns to the tab.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Every button of the battle's tab but the start: each must open, say or switch something, and lead back.</summary>
public sealed class HomeTour : TourArea
{
    readonly HashSet<string> m_Tried = [Tour.StartButton];

    public override string Name => "home";

    public override async Task Go(Tour tour)
    {
        tour.Expect(!EquipmentUtils.CanEquipSome() || DBHelper.GetPlayerEquipment().CountEquippedSlots() > 0, "his first piece to be worn");
        await tour.ToBattleTab();
        while (Tour.ReachableButtons().FirstOrDefault(IsUntried) is { } next)
        {
            string before = Look();
            await tour.Press(next);
            // The battle's own tab button leads to where the tour already is, so no change is
            // awaited.
            if (!IsBattleTab(next)) await tour.Reach(NameOf(next), () => Look() != before);
            await tour.SettleAtHome();
            await tour.ToBattleTab();
        }
    }

    /// <summary>
    /// Not a pure test: a match is marked as tried at once. FirstOrDefault stops there, so only the
    /// button about to be pressed is marked.
    /// </summary>
    bool IsUntried(Button button) => !m_Tried.Contains(button.Object.Name) && m_Tried.Add(NameOf(button));

    static bool IsBattleTab(Button button) =>
        button.Get<ButtonBottomHome>() is not null && button.Object.SiblingIndex == (int)SceneHome.HomeSubScreen.Battle;

    static string NameOf(Button button) => $"{button.Object.Parent?.Name}.{button.Object.Name}.{button.Object.SiblingIndex}";

    /// <summary>Changes when a click has opened, said or switched anything.</summary>
    static string Look() =>
        $"{Tour.Place} {PopupManager.Showing.Count()} {string.Join(' ', Tour.ReachableButtons().Select(button => button.Id))}";
}
