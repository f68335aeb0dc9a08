/*
 * Lists the bag in rows of cells and offers one button, which either equips the best pieces or
 * opens a new one. Messages and a change of sorting only mark the list stale through UpdateUI;
 * OnLateFrame then rebuilds it once. LoadEquipmentList reads the stored items, sorts them, settles
 * what the button means and cuts them into BagLines, which the recycling list shows through
 * BagRow. Closing the panel marks the loaded pieces as seen.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>The bag: the pieces that no slot holds, then merge material, then what upgrades take. Only lines in view have cells.</summary>
public sealed class PanelListEquipments : Component
{
    static readonly string[] s_Changes = [GameEvent.EVENT_RELOAD_EQUIPMENT_ID, GameEvent.EVENT_RELOAD_MATERIAL, GameEvent.UPDATE_MONEY];
    static readonly string[] s_SortTerms = ["Equipment/by_rarity", "Equipment/by_slot", "Equipment/by_level"];
    /// <summary>
    /// Gives the order of the material chips, and also limits them: a material not named here gets
    /// no chip.
    /// </summary>
    static readonly string[] s_MaterialOrder = ["weapon", "armor", "helmet", "belt", "gloves", "boots"];
    /// <summary>
    /// Names already warned about, so that rebuilding the list does not log the same one again
    /// before Reset.
    /// </summary>
    static readonly HashSet<string> s_UnknownNames = [];

    [Child] RecyclingList m_Lines = null!;
    [Child] Label m_Title = null!;
    [Child] Button btnEquipBest = null!;
    [Child] Label txtSort = null!;
    [Child] SceneObject btnMerge = null!;

    // The player reads its page, once, before he changes.
    EquipmentModel? m_Find;
    List<EquipmentModel> m_Bag = [];
    EquipmentSortType m_SortType;
    bool m_IsStale;

    /// <summary>Reads the bag anew before the next picture, once for all the changes that come together.</summary>
    public void UpdateUI() => m_IsStale = true;

    /// <summary>The label names the order that is now in force.</summary>
    public void ClickSort()
    {
        // Steps 0, 1, 2 and back to 0. The number indexes s_SortTerms too, so the terms must stand
        // in the order of the EquipmentSortType values.
        m_SortType = (EquipmentSortType)(((int)m_SortType + 1) % s_SortTerms.Length);
        txtSort.Term = s_SortTerms[(int)m_SortType];
        m_Lines.ScrollTo(0);
        UpdateUI();
    }

    public void ClickEquipBest()
    {
        if (m_Find is null) EquipmentHelper.DoEquipBest();
        else EquipmentHelper.ClickEquipment(m_Find, isEquipped: false);
    }

    public void Open() => Object.Show();

    protected override void OnEnable()
    {
        foreach (string change in s_Changes) Messages.Observe(this, change, UpdateUI);
        UpdateUI();
    }

    protected override void OnDisable()
    {
        Messages.Remove(this);
        // Takes in the whole bag as last loaded, including pieces whose lines were never scrolled
        // into view.
        Novelty.NoteSeen(m_Bag.Select(piece => piece.m_Uid));
    }

    protected override void OnLateFrame()
    {
        if (!m_IsStale) return;

        m_IsStale = false;
        LoadEquipmentList();
        MyUtils.ShowNoticeOnObject(btnMerge, LoadoutDoor.Calls(GameFeature.FuseEquipment));
    }

    void LoadEquipmentList()
    {
        // Both names hold the same list, so the sort below orders m_Bag as well.
        var bag = m_Bag = HeroUtils.GetListEquipments(DBHelper.GetList<DBPlayerEquipmentItem>().ConvertAll(ModelOf));
        bag.Sort(Compare);
        var gear = bag.FindAll(piece => !piece.m_IsMergeMaterial);
        m_Title.SetTerm("Equipment/bag_count", bag.Count);
        bool hasStronger = EquipmentUtils.HasStronger(gear);
        // A stronger piece goes first: an unseen one is looked for only when nothing stronger is
        // there. A set m_Find therefore tells ClickEquipBest to open that piece's page rather than
        // equip.
        m_Find = hasStronger ? null : EquipmentUtils.FindUnseen(gear);
        btnEquipBest.Caption?.Term = m_Find switch
        {
            null => "Equipment/equip_best",
            { m_Type: EquipmentType.weapon } => "Equipment/new_weapon",
            _ => "Equipment/new_piece",
        };
        btnEquipBest.SetActive(hasStronger || m_Find is not null);
        // Title and button take turns, so this has to follow the line that switches the button.
        m_Title.Object.SetActive(!btnEquipBest.Object.ActiveSelf);

        // Without gear a single line remains that has a heading and no cells; merge material and
        // materials can still follow it.
        List<BagLine> lines = gear.Count > 0 ? [.. LinesOf(gear, null)] : [new("Equipment/list_empty", [], [])];
        lines.AddRange(LinesOf(bag.FindAll(piece => piece.m_IsMergeMaterial), "Equipment/merge_materials"));
        // The pattern matches only an array with at least one entry, so the heading never stands
        // over an empty line.
        if (Array.FindAll(s_MaterialOrder, name => MyUtils.GetMaterial(DBHelper.CurrentGameData, name) > 0) is [_, ..] materials)
            lines.Add(new("Equipment/materials", [], materials));
        m_Lines.SetItems(lines, (BagRow row, BagLine line) => row.Show(line));
    }

    /// <summary>
    /// Twelve pieces give lines of 5, 5 and 2, with the heading on the first alone. No pieces give
    /// no lines, and so no heading.
    /// </summary>
    static IEnumerable<BagLine> LinesOf(List<EquipmentModel> pieces, string? heading) =>
        pieces.Chunk(BagRow.Columns).Select((line, index) => new BagLine(index == 0 ? heading : null, line, []));

    // The order is total, so that equals never change places.
    int Compare(EquipmentModel one, EquipmentModel other)
    {
        // The chosen order decides first, then rarity, slot, name, level and uid. The chosen key
        // comes up again further down, where it merely gives 0 once more.
        int order = one.CompareTo(m_SortType, other);
        if (order == 0) order = one.CompareTo(EquipmentSortType.ERarity, other);
        if (order == 0) order = one.CompareTo(EquipmentSortType.ESlot, other);
        if (order == 0) order = string.CompareOrdinal(one.m_NameCode, other.m_NameCode);
        if (order == 0) order = one.CompareTo(EquipmentSortType.ELevel, other);
        return order != 0 ? order : string.CompareOrdinal(one.m_Uid, other.m_Uid);
    }

    static EquipmentModel ModelOf(DBPlayerEquipmentItem item)
    {
        // An item without a model gets a bare one from its stored fields, so it still takes a cell
        // in the bag instead of vanishing.
        if (DBHelper.GetPlayerEquipmentFromDB(item, getPerkStat: false) is { } known) return known;

        if (s_UnknownNames.Add(item.e_name_code)) Log.Warning($"The bag holds \"{item.e_name_code}\", which no table knows");
        return new() { m_Uid = item.uid, m_NameCode = item.e_name_code, m_Rarity = item.rarity, m_Level = item.level };
    }

    [OnReset]
    static void Reset() => s_UnknownNames.Clear();
}
