using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Battle.Modes;

/// <summary>An event dungeon: its own world, whose rounds are its rooms.</summary>
public sealed class DungeonRules : ModeRules
{
    public override bool PlaysStoryWorld => true;

    public override bool AllowsEmergencyBlessings => true;

    public override bool SpendsTry => true;

    public override int Stamina => Current?.stamina ?? 0;

    static DBEvent? Current => DBHelper.GetListEvents().Find(dungeon => dungeon.worldId == RunData.m_CurWorld);

    public override string Title(int world) => Current is { } dungeon ? Texts.Of($"Default/{dungeon.name_code}") : base.Title(world);

    public override MapFile? LoadMap() => GameUtils.LoadMapDungeon(RunData.m_CurWorld);

    public override void PlayMusic() => SoundConfig.getInstance().PlayMusicEvent();

    /// <summary>A win pays what the world gives, one of each thing that was promised, and shards while their runs last.</summary>
    public override void AddPrize(OfferData reward, int world, bool isWin)
    {
        if (!isWin || Current is not { } dungeon) return;

        RunReward.AddWorldReward(reward, world, isWin);
        reward.AddOffer(EventUtils.GetEventPossibleReward(dungeon, RunData.m_EventDifficult));
        if (EventUtils.HasShardRun(dungeon)) reward.AddOffer(GachaManager.OpenGachaBox(dungeon.data.sh_gacha));
    }

    /// <summary>Its page pays the rooms, and that is where the player arrives.</summary>
    public override string HintTerm(bool isWin) =>
        Current is { } dungeon && EventUtils.CheckEventAchievementSuccess(dungeon).Count > 0 ? "Ingame/rooms_pay_next" : base.HintTerm(isWin);

    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) => Current is { } dungeon
        ? OfflineLogic.FinishDungeon(dungeon, RunData.m_EventDifficult, isWin, RoomsBehind(battle, isWin), reward)
        : null;

    public override void GoHome() => SceneEvent.Open(Current?.name_code ?? "");

    static int RoomsBehind(InGameBase battle, bool isWin) =>
        isWin ? battle.m_MissionController.RoundCount : battle.m_MissionController.currentRound;
}
