using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>The heroes who can take a place in a team. It lists and marks them; what a click means is its caller's business.</summary>
public sealed class PopupAssignHero : SingletonPopup<PopupAssignHero>
{
    /// <summary>The name codes of the heroes who have a place.</summary>
    public List<string> m_CompareList = [];

    /// <summary>Run before the heroes are listed, so that the caller can put its team right.</summary>
    public Action? OnCheckValidity;

    /// <summary>Told the clicked card; it may change <see cref="m_CurrentHero"/> and <see cref="m_DeployingItemHero"/>.</summary>
    public Action<ItemHero>? OnClickHeroItemDel;

    /// <summary>The hero of the place that is being filled, and his card.</summary>
    public HeroModel? m_CurrentHero;

    /// <inheritdoc cref="m_CurrentHero"/>
    public ItemHero? m_DeployingItemHero;

    [Child] SceneObject m_GridHeroesList = null!;

    public void Show(HeroModel? heroOfSlot)
    {
        m_CurrentHero = heroOfSlot;
        m_DeployingItemHero = null;
        Show();
        OnCheckValidity?.Invoke();
        m_GridHeroesList.DestroyChildren();
        foreach (var hero in DBHelper.GetAllPlayersHeroModels())
        {
            bool placed = m_CompareList.Contains(hero.m_NameCode);
            if (!placed || hero.m_NameCode == m_CurrentHero?.m_NameCode) AddCard(hero, placed);
        }
    }

    public void ClickClose()
    {
        Messages.Post(NotificationKey.OnUpdateAssignHero, this);
        RemovePopup();
    }

    void AddCard(HeroModel hero, bool placed)
    {
        if (Template.Load(nameof(ItemHero))?.Instantiate<ItemHero>(m_GridHeroesList) is not { } card) return;

        card.SetHeroData(hero);
        card.SetImgPatrol(placed);
        card.SetChangesTeam();
        card.m_OnClickHeroItem = clicked => OnClickHeroItemDel?.Invoke(clicked);
        if (placed) m_DeployingItemHero = card;
    }
}
