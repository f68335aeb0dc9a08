/*
 * Turns destroyed boxes, removed fences, fallen enemies and saved drops into items on the ground.
 * The handlers choose what falls, partly by lot from the chance lists in RunData, and pass it to
 * the three Drop...Immediately helpers for EXP, gold and other items. These look up the value,
 * pass the place through NormalizePosDrop and call the matching spawn method. The two delayed
 * coroutines spawn ready-made item data at the place they were given, without that correction.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

// What boxes and fences leave behind, and the ways in which a mode drops things.
public abstract partial class RunScene
{
    const float StartEXPReach = 3;

    public override void DropEXPAtStart(Vector2 dropPos, int dropAmount)
    {
        // Each gem draws its own offset, scaled by 3, so they scatter around the place; an amount
        // of 0 drops none.
        for (int i = 0; i < dropAmount; i++) DropEXPImmediately(EXPItem.Green, dropPos + Dice.InDisc * StartEXPReach);
    }

    public override void DropGoldChestAtStart(Vector2 dropPos) => DropItemImmediately(RewardType.gold_chest, dropPos + new Vector2(0, 2));

    /// <summary>Drops an item after a while; one that has a source, only if that is still on the field by then.</summary>
    public IEnumerator<Wait> ISpawnItemDrop(DropItemData itemDropData, Vector2 posDrop, float delayTime, EnemyController? source = null)
    {
        yield return Wait.Seconds(delayTime);
        if (source is null) SpawnItemDrop(itemDropData, posDrop);
        else SpawnItemDrop(itemDropData, source, posDrop);
    }

    /// <summary>Drops EXP after a while.</summary>
    public IEnumerator<Wait> ISpawnEXPDrop(EXPItem expItem, DropItemData itemDropData, Vector2 posDrop, float delay)
    {
        yield return Wait.Seconds(delay);
        SpawnEXPDrop(expItem, itemDropData, posDrop);
    }

    protected override void OnBoxDestroyed(EnemyController box)
    {
        // With no chances set up, a box leaves nothing, not even the default item.
        if (RunData.m_ListBoxItemChance.Count == 0) return;
        var item = GetBoxItem(RunData.m_ListBoxItemChance, RunData.m_DefaultBoxItem);
        // The "or"s belong to the pattern, so the whole test reads: no gold in this mode, and the
        // item is one of the three sizes. Such a box leaves a magnet instead.
        if (!RunData.Rules.HasGold && item is BoxItem.Gold or BoxItem.Gold2 or BoxItem.Gold3) item = BoxItem.Magnet;
        switch (item)
        {
            case BoxItem.Gold: DropGoldImmediately(GoldDropType.Gold, box.Position); break;
            case BoxItem.Gold2: DropGoldImmediately(GoldDropType.Gold2, box.Position); break;
            case BoxItem.Gold3: DropGoldImmediately(GoldDropType.Gold3, box.Position); break;
            case BoxItem.Magnet: DropItemImmediately(RewardType.magnet, box.Position); break;
            case BoxItem.Meat: DropItemImmediately(RewardType.health_kit, box.Position); break;
            case BoxItem.Bomb: DropItemImmediately(RewardType.bomb, box.Position); break;
        }
    }

    protected override void OnFenceRemoved(EnemyController fence)
    {
        // Where an EXP list exists, a fence leaves a gem even if the draw yields nothing, since
        // green stands in; without a list it leaves none.
        if (RunData.expDropChance is { Count: > 0 }) DropEXPImmediately(GetEXPDropType() ?? EXPItem.Green, fence.Position);
    }

    /// <summary>
    /// Null covers three cases: a missing or empty list, a draw without result, and a drawn None.
    /// Callers therefore never see None.
    /// </summary>
    protected static EXPItem? GetEXPDropType() =>
        RunData.expDropChance is { Count: > 0 } chances && DrawByPercent(chances) is { } kind and not EXPItem.None ? kind : null;

    protected void DropEXPImmediately(EXPItem kind, Vector2 place, bool countsForBlessing = false) =>
        SpawnEXPDrop(kind, new DropItemData(RewardType.exp, value: RunData.GetEXPValue(kind)), NormalizePosDrop(place), countsForBlessing);

    protected void DropGoldImmediately(GoldDropType size, Vector2 place) =>
        SpawnGoldDrop(size, new DropItemData(RewardType.gold, value: RunData.GetGoldValue(size)), NormalizePosDrop(place));

    /// <summary>
    /// Only a festival token carries a value, 1 apiece; other items are spawned with 0.
    /// </summary>
    protected void DropItemImmediately(RewardType type, Vector2 place) =>
        SpawnItemDrop(new DropItemData(type, value: type == RewardType.season_event_token ? 1 : 0), NormalizePosDrop(place));

    protected void DropItemOnBossKilled(EnemyController enemy, RewardType item) => DropItemImmediately(item, enemy.Position + Dice.InDisc);

    protected void DoDropEXPEnemyDie(EnemyController enemy)
    {
        // Unlike a fence, an enemy has no green gem to fall back on, so an empty draw leaves
        // nothing.
        if (GetEXPDropType() is { } kind) DropEXPImmediately(kind, enemy.Position, countsForBlessing: true);
    }

    protected void DoDropChestEliteBossDie(EnemyController enemy)
    {
        bool isBoss = enemy.m_ZombieData.IsBoss();
        // Bosses and elites are counted apart, and the counter rises before it is read: the first
        // chest after a count of 0 is number 1.
        int number = isBoss ? ++RunData.m_BossChestDropped : ++RunData.m_EliteChestDropped;
        var chest = new DropItemData(RewardType.perk_chest, isFromBoss: isBoss ? 1 : 0, chest_number: number);

        // The wheel would cover the fall.
        SpawnItemDrop(chest, enemy, NormalizePosDrop(enemy.Position));
    }

    /// <summary>
    /// RestoreField calls this for each cached drop of a resumed run. Only kind and place come from
    /// the cache here; EXP and gold values are looked up anew.
    /// </summary>
    protected virtual void RestoreDrop(ItemDropCache drop, Vector2 place)
    {
        switch (drop.m_ItemDropType)
        {
            case ItemDropType.Exp: DropEXPImmediately((EXPItem)drop.m_ItemNumType, place); break;
            // This case must stay ahead of the next one, or saved gold would return in a mode that
            // has none.
            case ItemDropType.Gold when !RunData.Rules.HasGold: DropItemImmediately(RewardType.health_kit, place); break;
            // A number that is no defined size fails this guard and falls to the last case, where
            // RewardOf gives null for gold, so nothing is dropped.
            case ItemDropType.Gold when (GoldDropType)drop.m_ItemNumType is var size && Enum.IsDefined(size):
                DropGoldImmediately(size, place);
                break;
            case var other when RewardOf(other) is { } reward: DropItemImmediately(reward, place); break;
        }
    }

    static RewardType? RewardOf(ItemDropType drop) => drop switch
    {
        ItemDropType.Meat => RewardType.health_kit,
        ItemDropType.Magnet => RewardType.magnet,
        ItemDropType.Bomb => RewardType.bomb,
        ItemDropType.Chest => RewardType.perk_chest,
        ItemDropType.GoldChest => RewardType.gold_chest,
        ItemDropType.GoldMagnet => RewardType.gold_magnet,
        ItemDropType.SeasonEventToken => RewardType.season_event_token,
        _ => null,
    };
}
