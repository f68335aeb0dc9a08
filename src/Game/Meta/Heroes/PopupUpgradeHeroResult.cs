using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Heroes;

/// <summary>Follows a level that opens a bonus: the hero's card, what he has gained, and the bonus.</summary>
public sealed class PopupUpgradeHeroResult : SingletonPopup<PopupUpgradeHeroResult>
{
    const float HintSeconds = 0.15f;

    [Child] Figure m_Anim = null!;
    [Child] ItemHero m_ItemHero = null!;
    [Child] Label m_TxtName = null!;
    [Child] Label m_TxtAttack = null!;
    [Child] Label m_TxtAttackGain = null!;
    [Child] Label m_TxtHealth = null!;
    [Child] Label m_TxtHealthGain = null!;
    [Child] HeroUnlockLevelBonus m_Bonus = null!;
    [Child] SceneObject m_LbTapToContinue = null!;

    /// <summary>Both come with their stats worked out: the old one's, worked out now, would hold the new bonus already.</summary>
    public void Show(HeroModel curHero, HeroModel oldHero)
    {
        Show();
        m_ItemHero.SetHeroData(curHero);
        m_TxtName.Text = curHero.GetName();
        ShowGain(m_TxtAttack, m_TxtAttackGain, curHero.m_DmgShow, oldHero.m_DmgShow);
        ShowGain(m_TxtHealth, m_TxtHealthGain, curHero.m_HP, oldHero.m_HP);

        var bonus = curHero.GetBonusOfLevel();
        m_Bonus.Object.SetActive(bonus is not null);
        if (bonus is not null) m_Bonus.UpdateUI(bonus, isUnlock: true);

        m_Anim.Play("hero_levelup", blend: 0);
        m_Anim.Queue("hero_levelup_idle", loop: true);
        m_LbTapToContinue.Grow(HintSeconds);
    }

    static void ShowGain(Label total, Label gain, float now, float before)
    {
        total.Text = NumberHelper.Stat(now, NumberHelper.WholeHeroFrom);
        gain.Text = NumberHelper.StatGain(before, now, NumberHelper.WholeHeroFrom);
        gain.SetActive(now > before);
    }
}
