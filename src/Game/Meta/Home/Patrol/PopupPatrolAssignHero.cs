/*
 * Fills one place of the patrol, starting from the hero who holds it. Show fixes the candidates,
 * leaving out heroes who hold other places. Each click changes and saves the patrol at once
 * through PatrolUtils, and ClickClose posts the message on which PopupPatrol reloads.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Fills, changes or empties one place of the patrol. Each click holds at once.</summary>
public sealed class PopupPatrolAssignHero : SingletonPopup<PopupPatrolAssignHero>
{
    const float LockedToastSeconds = 3;

    [Child] Layout m_GridHeroesList = null!;
    [Child] SceneObject m_Done = null!;

    List<HeroModel> m_Heroes = [];
    /// <summary>
    /// Whom the next Deploy replaces. It may still name a hero already withdrawn, and Deploy then
    /// simply fills the free place.
    /// </summary>
    string? m_CurrentHero;

    /// <param name="heroOfSlot">Null for a free place.</param>
    public void Show(HeroModel? heroOfSlot)
    {
        Show();
        PatrolUtils.CheckValidity();
        m_CurrentHero = heroOfSlot?.m_NameCode;
        m_Heroes = DBHelper.GetAllPlayersHeroModels().FindAll(hero => !IsDeployed(hero) || hero.m_NameCode == m_CurrentHero);
        LoadListHeroes();
    }

    public void OnClickHeroItem(HeroModel hero)
    {
        // Looked up before Deploy takes him out, so the toast can name him. With A in the place, a
        // click on B swaps them and B becomes current; a second click on B withdraws him.
        var before = m_Heroes.Find(other => other.m_NameCode == m_CurrentHero && IsDeployed(other));
        if (!hero.m_IsUnlock) Toast.Show(Texts.Of("Hero/locked_hero_patrol"), LockedToastSeconds);
        else if (IsDeployed(hero)) PatrolUtils.Withdraw(hero.m_NameCode);
        else if (PatrolUtils.Deploy(hero.m_NameCode, replaced: m_CurrentHero))
        {
            m_CurrentHero = hero.m_NameCode;
            if (before is not null) Toast.Show(Texts.Of("Patrol/takes_place_of", hero.GetName(), before.GetName()));
        }
        else Toast.Show(Texts.Of("Patrol/patrol_is_full"));
        LoadListHeroes();
    }

    public void ClickClose()
    {
        Messages.Post(NotificationKey.OnUpdateAssignHeroPatrol, this);
        RemovePopup();
    }

    static bool IsDeployed(HeroModel hero) => PatrolUtils.Deployed.Contains(hero.m_NameCode);

    void LoadListHeroes()
    {
        // Since heroes of other places are not listed, a deployed one here is the one in this
        // place.
        m_Done.SetActive(m_Heroes.Exists(IsDeployed));
        m_GridHeroesList.SetItems(m_Heroes, (ItemHero card, HeroModel hero) =>
        {
            card.SetHeroData(hero);
            card.UpdatePatrolBonusRate(true);
            card.SetImgPatrol(IsDeployed(hero));
            card.SetChangesTeam();
            card.m_OnClickHeroAva = OnClickHeroItem;
        });
    }
}
