/*
 * Sets up a duel without gems or gold that cannot be resumed, weakens or strengthens the hero by
 * tuned ratios, and reports the result with the opponent's id.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>A match against another player's hero.</summary>
public sealed class ArenaRules : ModeRules
{
    public override bool IsResumable => false;

    public override bool HasGems => false;

    public override bool HasGold => false;

    public override string Title(int world) => Texts.Of("GameFeatures/Arena");

    public override MapFile? LoadMap() => GameUtils.LoadMapBossArena();

    public override void PlayMusic() => SoundConfig.getInstance().PlayMusicPVP();

    /// <summary>
    /// Changes the model in place, so a second call on the same hero would apply both ratios twice.
    /// </summary>
    public override void ScaleHero(HeroModel hero)
    {
        hero.m_Dmg *= Tuning.CF_PVP_ATK_RATIO;
        hero.m_HP *= Tuning.CF_PVP_HP_RATIO;
    }

    public override float Progress(InGameBase battle) => ShareOfRounds(battle);

    /// <summary>
    /// Without opponent data the match is still reported, with an empty id.
    /// </summary>
    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        OfflineLogic.FinishArenaBattle(isWin, RunData.m_ArenaOpponentData?.competitor_uid ?? "", reward);

    public override void GiveBack()
    {
        // The ticket goes back only for a match that was recorded.
        if (SceneArenaMode.IsRecorded) OfflineLogic.ReturnArenaTicket();
    }

    public override void GoHome() => SceneHome.Open(SceneConfig.SCENE_ARENA, HomeTarget.Arena);
}
