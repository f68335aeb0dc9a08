/*
 * Runs one of two test scenes for a set time, 60 seconds by default, and reports the weapons the
 * hero held and, for the second, the state of the ball. The time alone ends it, so it always
 * counts as played to its end.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

/// <summary>The testers' own scenes, for a while: 1 is the weapon test, 2 the bouncing bullet, which the bot shoots now and then.</summary>
public sealed class TestPlay : PlaySwitch
{
    /// <summary>
    /// The second is the pause between the bot's shots; pictures follow --every instead.
    /// </summary>
    const float UsualSeconds = 60, ShotEvery = 2;

    protected override string Kind => "test:1|2 [--seconds N]";
    protected override string Purpose => "the testers' weapon test, or their ball between walls";

    protected override int? UsualReach => 3;

    protected override async Task<bool> Play(LastLine line)
    {
        bool isWeapons = Number(1, 2) == 1;
        if (isWeapons) SceneTestWeapon.Launch();
        else SceneTestBounce.Launch();

        var bot = new Bot();
        List<string> weapons = [];
        // With shootsAt at 0 the first shot need not wait.
        float end = Clock.RealTime + Arguments.Number("seconds", UsualSeconds), shootsAt = 0;
        await Later.Until(() =>
        {
            ShootIfDue("test");
            // Notes a weapon only when it changes: A, A, B, A is listed as A, B, A.
            if (InGameManager.Hero is { } hero && weapons.LastOrDefault() != hero.m_CurrentWeapon.m_NameCode)
                weapons.Add(hero.m_CurrentWeapon.m_NameCode);
            if (Arguments.Has("bot") && isWeapons) bot.Act();
            if (Arguments.Has("bot") && !isWeapons && Clock.RealTime > shootsAt)
            {
                shootsAt = Clock.RealTime + ShotEvery;
                Controls.Tap(Key.C);
            }
            return Clock.RealTime > end;
        });
        Session.Shoot("end");
        line["weapons"] = weapons;
        if (!isWeapons) line["ball"] = $"{SceneObject.FindAll<BouncingBullet>()[0].Ball}";
        return true;
    }
}
