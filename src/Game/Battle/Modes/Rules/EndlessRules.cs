using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>The tower, floor after floor.</summary>
public sealed class EndlessRules : ModeRules
{
    public override bool RoundsClockAtBoss => false;

    public override bool TemptsAtBoss => true;

    public override string Title(int world) => Texts.Of("GameFeatures/EndlessMode");

    public override void GoHome() => SceneHome.Open(SceneConfig.SCENE_ENDLESS, DailyEventsTab);
}
