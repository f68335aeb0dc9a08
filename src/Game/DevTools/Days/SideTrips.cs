using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.SeasonEvents;
using Gildrun.UI;
using static Gildrun.DevTools.DailyPlayer;

namespace Gildrun.DevTools;

/// <summary>One way to fight beside the story, found by this base class.</summary>
public abstract class SideTrip
{
    public string Name => GetType().Name;

    /// <summary>Begins in the battle's tab, and may end anywhere. Answers whether there was a fight.</summary>
    public abstract Task<bool> Go(DailyPlayer player);
}

/// <summary>A side trip a day, each in its turn: nobody has the time for all of them.</summary>
public sealed class SideTripHabit : DailyHabit
{
    readonly List<SideTrip> m_Trips = Kinds.Of<SideTrip>();

    DateTime m_Day;
    int m_Next;
    string m_Taken = "";

    public override VisitPart Part => VisitPart.Play;

    public override async Task Do(DailyPlayer player)
    {
        if (m_Day == Clock.Now.Date) return;

        m_Day = Clock.Now.Date;
        m_Taken = "";
        for (int tried = 0; tried < m_Trips.Count && m_Taken == ""; tried++)
        {
            var trip = m_Trips[m_Next++ % m_Trips.Count];
            if (await trip.Go(player)) m_Taken = trip.Name;
            await player.Tour.SettleAtHome();
            await player.Tour.ToBattleTab();
            await player.TurnToStory();
        }
    }

    public override void Report(LastLine day) => day["trip"] = m_Taken;
}

/// <summary>A run from a card of the events' page that costs nothing.</summary>
public abstract class CardTrip<TCard>(string button) : SideTrip where TCard : EventCard
{
    public override async Task<bool> Go(DailyPlayer player) =>
        await player.Enter<PopupDailyEvent>(GameFeature.DailyEvent) && await player.Fight<PopupDailyEvent>(IsWayIn);

    protected bool IsWayIn(Pressable control) => control.Object.Name == button && control.Object.GetInParent<TCard>() is not null;
}

public sealed class GoldMineTrip() : CardTrip<GoldMineMode>(Tour.StartButton);

public sealed class BossRaidTrip() : CardTrip<BossRaidMode>(Tour.StartButton);

/// <summary>The endless tower, with whoever can come along.</summary>
public sealed class EndlessTrip() : CardTrip<EndlessMode>("btnPlay")
{
    public override async Task<bool> Go(DailyPlayer player)
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.EndlessMode)) return false;

        // At first he wants to climb alone, and is shown the place for a hero.
        if (EndlessUtils.GetParty().Count == 0 && await player.Enter<PopupDailyEvent>(GameFeature.DailyEvent)
            && await player.GoOn<PopupDailyEvent, PopupEndlessHeroEquip>(IsWayIn)) await player.Tour.SettleAtHome();

        while (EndlessUtils.GetParty().Count < Math.Min(EndlessUtils.OpenSlots, DBHelper.GetListPlayerHeros().Count)
            && await player.Enter<PopupDailyEvent>(GameFeature.DailyEvent) && await player.GoOn<PopupDailyEvent, PopupAssignHero>("btnAddHero"))
        {
            int before = EndlessUtils.GetParty().Count;
            await player.TryPress<PopupAssignHero>(CanCome);
            await player.Tour.SettleAtHome();
            if (EndlessUtils.GetParty().Count == before) break;
        }
        return await base.Go(player);
    }

    static bool CanCome(Pressable card) => card.Object.GetInParent<ItemHero>()?.m_HeroData is { m_IsUnlock: true } hero
        && !EndlessUtils.Deployed.Contains(hero.m_NameCode);
}

/// <summary>The open dungeon, in its easiest form.</summary>
public sealed class DungeonTrip : SideTrip
{
    public override async Task<bool> Go(DailyPlayer player)
    {
        if (!await player.Enter<PopupDailyEvent>(GameFeature.DailyEvent)) return false;

        await player.TryPress<PopupDailyEvent>("btnEnterDungeons");
        await player.Tour.LetBotPlay("the dungeons", () => !Scenes.IsChanging && !PopupLoading.IsBlocking);
        return Tour.Shows<SceneEvent>() && await player.Fight<SceneEvent>(Green("layoutBtnPlay"));
    }
}

/// <summary>The challenge on the back of the world's card, and the chests that it has opened.</summary>
public sealed class DailyChallengeTrip : SideTrip
{
    public override async Task<bool> Go(DailyPlayer player)
    {
        if (HomeDoors.Of(GameFeature.DailyChallenge) is not { IsReady: true } door || !await player.TryPress<SceneHome>(door.Name)) return false;

        await player.Tour.SettleAtHome();
        bool hasFought = await player.Fight<SceneHome>(Green(Tour.StartButton));
        await player.Tour.SettleAtHome();
        await player.Tour.ToBattleTab();
        await player.TryPress<SceneHome>(door.Name);
        for (int chest = 1; chest <= DailyChallengeUtils.Chests; chest++)
        {
            if (DailyChallengeUtils.StepOf(chest) == PrizeStep.Ready) await player.TryPress<SceneHome>($"btnChest{chest}");
        }
        return hasFought;
    }
}

/// <summary>The first trial that he has not won, and the prizes of those that he has.</summary>
public sealed class TrialTrip : SideTrip
{
    public override async Task<bool> Go(DailyPlayer player)
    {
        if (!await player.Enter(SceneHome.HomeSubScreen.Challenge)) return false;

        await player.PressAll<UITrials>(control => control.Object.Name == "btnClaim");
        return await player.Fight<UITrials>(control => control.Object.Name == "btnPlay");
    }
}

/// <summary>A battle of the festival.</summary>
public sealed class FestivalTrip : SideTrip
{
    public override async Task<bool> Go(DailyPlayer player) =>
        SeasonEventManager.CheckSeasonEventAvailableWithoutInternet() && await player.Enter<PopupSeasonEventSpin>(GameFeature.SeasonEvent)
        && await player.TryPress<PopupSeasonEventSpin>("tabBattle")
        && await player.Fight<PopupSeasonEventSpin>(
            control => control.Object.Name == "btnPlay" && control.Object.GetInParent<SeasonEventBattleBasePanel>() is not null);
}
