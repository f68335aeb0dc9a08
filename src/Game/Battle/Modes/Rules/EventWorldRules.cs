using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Net;

namespace Gildrun.Battle.Modes;

/// <summary>A world that an event has for itself: it pays like a chapter, and counts toward none.</summary>
public sealed class EventWorldRules : ModeRules
{
    public override bool PlaysStoryWorld => true;

    public override int Stamina => APIHelper.PriceOf($"{DBHelper.GetWorldByIndex(RunData.m_CurWorld)?.type}_stamina");

    /// <summary>The event's long nights have to do without.</summary>
    public override bool AllowsEmergencyBlessings => RunData.m_GameMode != GameMode.EndlessEvent;

    public override string Title(int world) => Texts.Of($"Home/WORLD_{world}");

    public override void PlayMusic() => SoundConfig.getInstance().PlayMusicEvent();

    public override void AddPrize(OfferData reward, int world, bool isWin) => RunReward.AddWorldReward(reward, world, isWin);

    public override void GoHome() => SceneEvent.Open("");
}
