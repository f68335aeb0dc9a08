using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Rules;
using static Gildrun.Data.MiniEventType;

namespace Gildrun.DevTools;

sealed class MiniEventSamples : PopupSamples
{
    const int World = 8;

    protected override Sample[] Samples =>
    [
        Of<PopupMonopoly>() with { World = World, Prepare = BeginDice },
        Of<PopupMonopoly>(ShowMissions) with { World = World, Prepare = BeginDice, Variant = "Missions" },
        Of<PopupChooseDice>(ChooseAFour),
        Offers(Monopoly) with { Variant = null },
        Offers(WhackAMole),
        Offers(BounceWick),
        Offers(Graveyard),
        Ranking(Monopoly) with { Variant = null },
        Ranking(Graveyard),
        Of<PopupBuyX2MiniEventOffer>(popup => popup.Show(WhackAMole)) with { World = World, Prepare = Begin },
        Of<PopupWhackAMoleRule>(),
        Of<PopupWhackAMole>() with { World = World, Prepare = BeginMoles },
        Of<PopupWhackAMole>(() => PlayMoles())
            with { Variant = "Counting", World = World, Prepare = AwaitTheRare, Seconds = 1.5f, ClosedByGame = true },
        Of<PopupWhackAMole>(() => PlayMoles()) with { Variant = "Playing", World = World, Prepare = BeginMoles, Seconds = 12, ClosedByGame = true },
        Of<PopupWhackAMole>(() => PlayMoles()) with { Variant = "Prize", World = World, Prepare = BeginMoles, Seconds = 22, ClosedByGame = true },
        Of<PopupBouncewickGuide>(),
        Of<PopupBounceWick>() with { World = World, Prepare = BeginBalls },
        Of<PopupBounceWick>(() => PopupBounceWick.Open().Panel.OnClickStartGame()) with
        {
            Variant = "Playing", World = World, Prepare = BeginBalls, Seconds = 3.5f, ClosedByGame = true,
        },
        Of<PopupGraveyard>() with { World = World, Prepare = BeginGraves, Seconds = 1 },
        Of<PopupGraveyard>() with { World = World, Prepare = DigSome, Seconds = 1, Variant = "Dug" },
        Of<PopupGraveyardInformation>(),
        Of<PopupGraveyardOffer>() with { World = World, Prepare = Begin },
        Of<PopupGraveyardBigRewardGuide>(),
        Of<PopupMiniEventReward1>(() => PopupMiniEventReward1.ShowRewardAsync(
            Gifts, Texts.Of("MiniEvent/bouncewick_reward_title"), Texts.Of("MiniEvent/bouncewick_reward_sub_title", 42))),
    ];

    /// <summary>Has all four events begin now, whatever the player has reached.</summary>
    internal static void Begin()
    {
        foreach (var game in MiniEventUtils.Games)
        {
            MiniEventUtils.SetActiveEvent(game);
            MiniEventUtils.RecordLoginMiniEvent(game, 1);
        }
    }

    static void BeginDice()
    {
        Begin();
        var dice = DBHelper.State.mini_event_monopoly_data;
        dice.mini_event_monopoly_token = 7;
        dice.mini_event_monopoly_elective_dice = 1;
        dice.current_slot = 13;
        dice.current_cumulative_spins = 4;
        DBHelper.SetMiniEventRewardChestClaim(Monopoly, 1, true);
    }

    static void ShowMissions(PopupMonopoly page)
    {
        page.Show();
        page.ClickMissions();
    }

    static void ChooseAFour(PopupChooseDice popup)
    {
        popup.Show(MonopolyBoard.Lay()!, _ => { });
        popup.OnClickDice(4);
    }

    static void BeginBalls()
    {
        Begin();
        UserData.SetDataInt(PopupBounceWick.SeenKey, 1);
        DBHelper.State.mini_event_bouncewick_data = new() { total_point = 118, mini_event_bouncewick_token = 2 };
    }

    static void BeginMoles()
    {
        Begin();
        DBHelper.SetUserProperty(PopupWhackAMole.SeenKey, "1");
        DBHelper.State.mini_event_whackamole_data = new() { total_mole_kill = 74, mini_event_whackamole_token = 3 };
    }

    static void AwaitTheRare()
    {
        BeginMoles();
        DBHelper.State.mini_event_whackamole_data.total_play_time = 20;
    }

    static void PlayMoles() => PopupWhackAMole.Open().whackAMolePlayPanel.OnClickPlayButton();

    static void BeginGraves()
    {
        Begin();
        DBHelper.SetUserProperty(PopupGraveyard.SeenKey, "1");
        var state = DBHelper.State;
        state.graveyard_pickaxe = 24;
        state.graveyard_total_tools_point = 52;
        state.training_material = 140;
        state.training_special_material = 6;
    }

    // A deeper floor, on which two were woken and the first blow has cracked a stone.
    static void DigSome()
    {
        BeginGraves();
        DBHelper.State.graveyard_current_level = 7;
        DBHelper.State.graveyard_total_tools_point = 92;
        var cells = CastleGraveyardUtils.LoadBoard().board_data;
        foreach (int place in new[] { 0, 1, 2, 6, 7, 8, 12, 14 }) cells[place].is_dig = true;
        cells[7] = new(CastleGraveyardItemType.Enemy, isDouble: false) { is_dig = true };
        cells[12] = new(CastleGraveyardItemType.Enemy, isDouble: false) { is_dig = true };
        cells[13] = new(CastleGraveyardItemType.Ruby1, isDouble: true) { durable = 1 };
        cells[9] = new(CastleGraveyardItemType.TrainingMaterial2, isDouble: true);
        DBHelper.State.graveyard_sword = DBHelper.State.graveyard_TNT = 0;
        foreach (var tool in new[] { CastleGraveyardItemType.Sword, CastleGraveyardItemType.TNT })
            CastleGraveyardUtils.SaveLastGraveyardActiveItemTime(tool, MyTimeManager.Now);
    }

    Sample Offers(MiniEventType game) =>
        Of<PopupMiniEventOffer>(popup => popup.Show(game)) with { Variant = $"{game}", World = World, Prepare = Begin };

    Sample Ranking(MiniEventType game) =>
        Of<PopupMiniEventLeaderboard>(popup => popup.Show(game)) with { Variant = $"{game}", World = World, Prepare = Begin, Seconds = 2 };
}
