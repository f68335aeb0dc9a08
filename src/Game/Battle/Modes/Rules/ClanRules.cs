using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>A stage of the clan's expedition.</summary>
public class ClanRules : ModeRules
{
    const int UsualBossPlays = 5;

    public override bool HasFullPerks => true;

    public override bool CountsBosses => true;

    public override EventDifficult Difficulty => RunData.m_EventDifficult;

    public override string Title(int world) => Texts.Of("Ingame/clan_battle");

    public override void ScaleHero(HeroModel hero) => hero.Boost(RunData.m_ClanBattleStatBuffRatio);

    public override void LogQuit()
    {
        var state = DBHelper.State;
        if (RunData.m_GameplayType == PlayType.Standard)
        {
            ClanBattleUtils.LogTrackEndBattleNormal(nameof(DailyEventRunType.Free), state.play_clan_battle_normal_count, Quit);
            return;
        }
        int most = DBHelper.GetConfigInt("clan_max_phase3_play", UsualBossPlays);
        ClanBattleUtils.LogTrackEndBattleBoss(
            $"{RunData.m_DailyRunType}", RunData.m_ClanBossBattleNum, most, state.play_clan_battle_boss_count, Quit);
    }

    public override void GoHome() => SceneClan.Open(SceneConfig.SCENE_STORY_MODE);
}
