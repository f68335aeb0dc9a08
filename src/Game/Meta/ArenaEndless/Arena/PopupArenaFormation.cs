/*
 * Edits a draft of the arena team, formation_order, which maps a place from 0 to 2 to a hero's
 * name code. Show fills the draft from the saved formation. A click on a slot or on a hero in the
 * grid goes through Change, which alters the draft, marks it as changed and redraws slots, grid
 * and save button. Saving writes the draft to the state, queues two update tasks and posts the
 * event on which PopupArenaMatching redraws its team.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>Picks the three heroes that the player shows in the arena. Nothing is kept until he saves.</summary>
public sealed class PopupArenaFormation : SingletonPopup<PopupArenaFormation>
{
    const int Slots = 3;
    const float ToastSeconds = 2;

    [Child] ArenaFormationHeroItem m_Slot1 = null!;
    [Child] ArenaFormationHeroItem m_Slot2 = null!;
    [Child] ArenaFormationHeroItem m_Slot3 = null!;
    [Child] ArenaFormationHeroItemGridAdapter m_SelectHeroAdapter = null!;
    [Child] Button m_BtnSave = null!;

    /// <summary>
    /// Freeing a place removes its key instead of storing null, so that Count tells how many places
    /// are taken.
    /// </summary>
    Dictionary<int, string> formation_order = [];
    List<HeroModel> listPlayerHeroModel = [];

    bool haveChange;

    public override void Show()
    {
        base.Show();
        haveChange = false;
        listPlayerHeroModel = DBHelper.GetAllPlayersHeroModels().FindAll(hero => hero.m_IsUnlock);
        // A copy, so that clicks alter the draft alone and closing without saving leaves the kept
        // formation as it was.
        formation_order = new(DBHelper.GetArenaFormation());
        LoadFormation();
    }

    public void OnClickSaveFormation()
    {
        if (!haveChange) return;

        DBHelper.Together(() =>
        {
            DBHelper.State.SaveArenaFormation(formation_order);
            DBHelper.SaveGameData();
            TaskCreator.AddTaskUpdateGameData();
            TaskCreator.AddTaskUpdatePlayerDataPVP();
        });
        // Posted after the state is written, because PopupArenaMatching answers by reading the
        // formation from there again.
        Messages.Post(GameEvent.EVENT_ADJUST_ARENA_HERO);
        Hide();
    }

    void LoadFormation()
    {
        foreach (var (number, slot) in new[] { m_Slot1, m_Slot2, m_Slot3 }.Index())
        {
            slot.formation_number = number;
            // A place without an entry gives null as the code to look for; no hero is found and
            // the slot is drawn empty.
            slot.ShowHero(listPlayerHeroModel.Find(hero => hero.m_NameCode == formation_order.GetValueOrDefault(number)));
            slot.onClickItem = OnClickEquippedFormationHeroItem;
        }
        // Built anew after each change, because a model's tick is fixed when the model is made.
        m_SelectHeroAdapter.SetItems(listPlayerHeroModel.Select(hero => new ArenaFormationHeroItemModel(
            hero, OnClickArenaFormationHeroItem, formation_order.ContainsValue(hero.m_NameCode))));
        m_BtnSave.Look = haveChange ? "go" : "off";
    }

    void OnClickEquippedFormationHeroItem(ArenaFormationHeroItem slot) => Change(() => formation_order.Remove(slot.formation_number));

    void OnClickArenaFormationHeroItem(ArenaFormationHeroItem cell)
    {
        if (cell.m_HeroModel is not { m_NameCode: var hero }) return;

        // A hero who has a place gives it up; any other takes the lowest free one. With places 0
        // and 2 taken, the first number without a key is 1. With three taken, only the toast comes
        // and the draft stays unchanged.
        if (formation_order.ContainsValue(hero)) Change(() => formation_order.Remove(formation_order.First(slot => slot.Value == hero).Key));
        else if (formation_order.Count < Slots)
            Change(() => formation_order[Enumerable.Range(0, Slots).First(number => !formation_order.ContainsKey(number))] = hero);
        else Toast.Show(Texts.Of("Arena/max_hero"), ToastSeconds);
    }

    void Change(Action change)
    {
        change();
        haveChange = true;
        LoadFormation();
    }
}

/// <summary>A place of the formation, or a hero who could take one.</summary>
public sealed class ArenaFormationHeroItem : Component
{
    [Child] ItemHero m_ItemHero = null!;

    /// <summary>The place, counted from 0.</summary>
    public int formation_number;

    public Action<ArenaFormationHeroItem>? onClickItem { get; set; }

    public HeroModel? m_HeroModel { get; private set; }

    /// <summary>Without a hero, an empty place.</summary>
    public void ShowHero(HeroModel? hero)
    {
        m_HeroModel = hero;
        m_ItemHero.SetHeroData(hero);
        if (hero is null) m_ItemHero.SetAddHero();
        m_ItemHero.SetChangesTeam();
        m_ItemHero.m_OnClickHeroItem = _ => OnClickItem();
    }

    public void ShowEquipped(bool isDeployed) => m_ItemHero.SetImgPatrol(isDeployed);

    public void OnClickItem()
    {
        // An empty place swallows the click, since there is no hero to take out of it.
        if (m_HeroModel is not null) onClickItem?.Invoke(this);
    }
}

/// <summary>The heroes to choose from, with a tick on those who have a place.</summary>
public sealed class ArenaFormationHeroItemGridAdapter : ListAdapter<ArenaFormationHeroItemModel, ArenaFormationHeroItem>
{
    protected override void Bind(ArenaFormationHeroItem cell, ArenaFormationHeroItemModel model)
    {
        cell.ShowHero(model.heroModel);
        cell.onClickItem = model.m_OnClickItem;
        cell.ShowEquipped(model.isDeployed);
    }
}

/// <summary>One hero to choose from.</summary>
public sealed record ArenaFormationHeroItemModel(HeroModel heroModel, Action<ArenaFormationHeroItem> m_OnClickItem, bool isDeployed);
