/*
 * Fills the popup for a prize that is earned by watching ads. A subclass calls ShowHero or
 * ShowEquipment to draw the prize, then ShowGoal to start the countdown and wire the ad button.
 * Both drawing methods clear first, so a hero and a gear's perks do not stand on the podium
 * together.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Heroes;

namespace Gildrun.Meta.Offers;

/// <summary>A hero or a piece of gear on a podium, with what it can do and the ads that earn it.</summary>
public abstract class AdOfferPopup<T> : OfferPopup<T> where T : AdOfferPopup<T>
{
    [Child] protected OfferCard m_Card = null!;
    [Child] SceneObject m_Hero = null!;
    [Child] HeroSkillCard heroSkill = null!;
    [Child] Label txtStory = null!;
    [Child] Layout statHolder = null!;
    [Child] Label txtGoal = null!;
    [Child] AdGoalButton m_BtnWatchAd = null!;

    /// <summary>
    /// An unknown name leaves title and goal blank and the hero hidden. A player who already owns
    /// the hero is promised shards in the goal text instead of the hero.
    /// </summary>
    protected void ShowHero(string nameCode, int ads)
    {
        Clear();
        if (DBHelper.GetHeroByNameCode(nameCode) is not { } hero) return;

        bool isOwned = DBHelper.GetDBPlayerHeroByNameCode(nameCode) is not null;
        m_Card.txtTitle.Text = hero.GetName();
        m_Hero.Show();
        heroSkill.SetHero(hero);
        txtStory.Term = $"Hero/{nameCode}_desc";
        txtGoal.Text = Texts.Of(
            isOwned ? "Hero/offer_ad_shards_desc" : "Hero/offer_ad_hero_desc", ads,
            ("HERO", hero.GetName()), ("SHARDS", $"{DBHelper.GetHeroShardUnlock(hero.m_Rarity)}"));
    }

    /// <summary>With all the perks that it will ever have.</summary>
    protected void ShowEquipment(string nameCode, int ads)
    {
        Clear();
        if (DBHelper.GetFakeEquipment(DBHelper.GetEquipmentByNameCode(nameCode), (int)ItemRarity.Exalted, level: 1) is not { } gear) return;

        m_Card.txtTitle.Term = $"Equipment/{nameCode}";
        statHolder.Object.Show();
        EquipmentPerkItem.ShowAll(statHolder, gear);
        txtGoal.Text = Texts.Of("Hero/offer_ad_item_desc", ads, ("KIND", Texts.Of($"Equipment/slot_{gear.m_Type}")));
    }

    /// <summary>The popup closes when the goal no longer runs.</summary>
    protected void ShowGoal(AdGoal goal, Func<double> secondsLeft)
    {
        // The count reads 0 as soon as the goal stops running, even if its window has, say, 3,600
        // seconds left.
        m_Card.CountDown(() => goal.Runs() ? secondsLeft() : 0, Hide);
        m_BtnWatchAd.Show(goal with
        {
            Changed = () =>
            {
                // Runs is asked after each change, since the last ad may have retired the offer.
                // The home is told either way, so that it can redraw its door.
                if (!goal.Runs()) Hide();
                Messages.Post(GameEvent.EVENT_UPDATE_OFFER_AD_HOME);
            },
        });
    }

    void Clear()
    {
        m_Card.txtTitle.Text = "";
        txtGoal.Text = "";
        m_Hero.Hide();
        statHolder.Object.Hide();
    }
}
