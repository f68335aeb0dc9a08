/*
 * Puts loot on the battle map from pooled templates, one for each reward type. LoadDropPrefabs has
 * to run before the first spawn, because the placing helpers index the template table directly and
 * a missing key throws. The public spawn methods filter out empty requests, then go through
 * PlaceSized for loot whose picture depends on its size, or PlaceItem for the rest. Both end in
 * TakeDrop, which fetches the object from the pool and enters it in the scene's list of drops.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Battle.Run;

// Putting drops on the map.
public abstract partial class InGameBase
{
    const string DropFolder = "Prefabs/Gameplay/DropItem/";
    /// <summary>
    /// How many objects are asked for when each pool is created; DropBin serves the kinds that name
    /// no amount of their own.
    /// </summary>
    const int EXPBin = 2500, GoldBin = 50, DropBin = 10, GemBin = 5;

    readonly Dictionary<RewardType, Template?> m_DropTemplates = [];
    Template? m_PrefabItemReward;

    public virtual void SpawnEXPDrop(EXPItem expItem, DropItemData itemDropData, Vector2 posDrop, bool doCalcForBlessing = false)
    {
        // PlaceSized stands last in the condition because it does the placing; a refused or failed
        // drop therefore leaves the count and the value below untouched.
        if (IS_ENDED_GAME || expItem == EXPItem.None || !PlaceSized(RewardType.exp, (int)expItem, itemDropData, posDrop)) return;
        m_ExpDropCount++;
        m_EXPValueDropped += itemDropData.value;
        // The total is not reset here, so once it has reached the threshold each further drop with
        // the flag asks for the blessing again, until something lowers it, as ClearAllMapItems
        // does.
        if (doCalcForBlessing && m_EXPValueDropped >= GameConfigManager.getInstance().CF_MAGNET_BLESSING_EXP_REQUIRE)
            EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Magnet);
    }

    public virtual void SpawnRubyDrop(RubyDropType rubyItem, DropItemData itemDropData, Vector2 posDrop)
    {
        if (!IS_ENDED_GAME && rubyItem != RubyDropType.None) PlaceSized(RewardType.ruby, (int)rubyItem, itemDropData, posDrop);
    }

    public virtual void SpawnGoldDrop(GoldDropType goldItem, DropItemData itemDropData, Vector2 posDrop)
    {
        // Unlike experience and rubies, gold is still placed after the run has ended.
        if (goldItem != GoldDropType.None) PlaceSized(RewardType.gold, (int)goldItem, itemDropData, posDrop);
    }

    /// <summary>Drops a potion, a bomb, a chest, a token or a magnet. A type that is none of these gives a magnet.</summary>
    public virtual void SpawnItemDrop(DropItemData itemDropData, Vector2 posDrop) => PlaceItem(itemDropData, posDrop);

    /// <summary>Drops an item for an enemy that is still on the field; it can be taken once that one has gone.</summary>
    public virtual void SpawnItemDrop(DropItemData itemDropData, EnemyController? zombie, Vector2 posDrop)
    {
        // With an enemy that is null or already inactive, nothing is dropped at all.
        if (zombie != null && zombie.Object.Active) PlaceItem(itemDropData, posDrop)?.WaitFor(zombie.Object);
    }

    /// <summary>Opens a gacha box, and drops each thing that was in it.</summary>
    public virtual void SpawnItemRewardDrop(ItemDropConfig? itemDropConfig, Vector2 posDrop)
    {
        if (itemDropConfig is null || IS_ENDED_GAME) return;
        // A box that yields null counts as empty.
        foreach (var item in GachaManager.OpenGachaBox(itemDropConfig.tag)?.GetListItems() ?? [])
            TakeDrop(m_PrefabItemReward, posDrop)?.DropItem(item, posDrop);
    }

    /// <summary>Drops a gem for the endless tower.</summary>
    public void SpawnEndlessGem(EndlessGemType gemType, Vector2 posDrop)
    {
        // The data is built here with the matching type, so PlaceSized's type check passes.
        if (gemType != EndlessGemType.None) PlaceSized(RewardType.endless_gem, (int)gemType, new(RewardType.endless_gem), NormalizePosDrop(posDrop));
    }

    protected void LoadDropPrefabs()
    {
        m_DropTemplates[RewardType.exp] = Pooled("ItemDrop_EXP", EXPBin);
        m_DropTemplates[RewardType.gold] = Pooled("ItemDrop_Gold", GoldBin);
        m_DropTemplates[RewardType.ruby] = Pooled("ItemDrop_Ruby");
        m_DropTemplates[RewardType.health_kit] = Pooled("ItemDrop_HealthKit");
        m_DropTemplates[RewardType.magnet] = Pooled("ItemDrop_Magnet");
        m_DropTemplates[RewardType.gold_magnet] = Pooled("ItemDrop_GoldMagnet");
        m_DropTemplates[RewardType.bomb] = Pooled("ItemDrop_Bomb");
        m_DropTemplates[RewardType.perk_chest] = Pooled("ItemDrop_PerkChest");
        m_DropTemplates[RewardType.gold_chest] = Pooled("ItemDrop_GoldChest");
        m_DropTemplates[RewardType.season_event_token] = Pooled("ItemDrop_EventToken");
        m_PrefabItemReward = Pooled("ItemDrop");
        // Gems have a template only in an endless run; SpawnEndlessGem relies on that.
        if (RunData.IsEndless) m_DropTemplates[RewardType.endless_gem] = Pooled("ItemDrop_EndlessGem", GemBin);
        Object.GetOrAdd<DropMagnet>();

        static Template? Pooled(string name, int amount = DropBin)
        {
            var template = Template.Load(DropFolder + name);
            GamePrefabManager.CreateRecyleBin(template, amount);
            return template;
        }
    }

    ItemDropController? PlaceItem(in DropItemData data, Vector2 place)
    {
        // Sized kinds are turned away although they have templates, since no size is known here to
        // pick their picture. A gold type, for example, takes the magnet's template but keeps its
        // own data.
        bool isItem = data.type is not (RewardType.exp or RewardType.gold or RewardType.ruby) && m_DropTemplates.ContainsKey(data.type);
        var drop = TakeDrop(m_DropTemplates[isItem ? data.type : RewardType.magnet], place);
        drop?.DropItem(data, place);
        return drop;
    }

    bool PlaceSized(RewardType type, int size, in DropItemData data, Vector2 place)
    {
        // The type is compared first, so that a mismatch, such as gold data sent as experience,
        // takes nothing from the pool.
        if (data.type != type || TakeDrop(m_DropTemplates[type], place) is not { } drop) return false;
        drop.DropItem(data, place);
        drop.SetImage(size);
        return true;
    }

    ItemDropController? TakeDrop(Template? template, Vector2 place)
    {
        var drop = TrashMan.spawn<ItemDropController>(template, place);
        // Magnets and ClearAllMapItems walk this list; a drop missing from it would be neither
        // attracted nor cleared.
        if (drop is not null) m_ListItemDrops.Add(drop);
        return drop;
    }
}
