using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;

namespace Gildrun.Battle.Modes;

// What enemies, boxes and fences leave behind.
public partial class SceneStoryMode
{
    const int GoldShower = 15;
    const float StartEXPReach = 3;
    const float TokenReach = 2;

    bool IsLastRound => m_MissionController.IsLastRound;

    static bool DropsTokens => RunData.Rules.HasTokens && RunData.m_GameplayType == PlayType.Standard;

    public override void OnEnemyDie(EnemyController enemy)
    {
        base.OnEnemyDie(enemy);
        if (enemy.m_NotFromGroup) return;

        var rank = enemy.m_ZombieData.m_EnemyRank;
        if (rank == EnemyRank.Boss || rank == EnemyRank.Elite && enemy.IS_BOSS_WAVE) DropBossLoot(enemy);
        else if (rank == EnemyRank.Elite) DropEliteLoot(enemy);
        else if (DropsGold(enemy)) DropGold(GoldDropType.Gold, enemy.Position);
        else if (GetEXPDropType() is { } kind) DropEXP(kind, enemy.Position, countsForBlessing: true);
    }

    public override void DropEXPAtStart(Vector2 dropPos, int dropAmount)
    {
        for (int i = 0; i < dropAmount; i++) DropEXP(EXPItem.Green, dropPos + Dice.InDisc * StartEXPReach);
    }

    public override void DropGoldChestAtStart(Vector2 dropPos) => DropItem(RewardType.gold_chest, dropPos + new Vector2(0, 2));

    /// <summary>Drops an item after a while; one that has a source, only if that is still on the field by then.</summary>
    public IEnumerator<Wait> ISpawnItemDrop(DropItemData itemDropData, Vector2 posDrop, float delayTime, EnemyController? source = null)
    {
        yield return Wait.Seconds(delayTime);
        if (source is null) SpawnItemDrop(itemDropData, posDrop);
        else SpawnItemDrop(itemDropData, source, posDrop);
    }

    protected override void OnBoxDestroyed(EnemyController box)
    {
        if (RunData.m_ListBoxItemChance.Count == 0) return;
        var item = GetBoxItem(RunData.m_ListBoxItemChance, RunData.m_DefaultBoxItem);
        if (!RunData.Rules.HasGold && item is BoxItem.Gold or BoxItem.Gold2 or BoxItem.Gold3) item = BoxItem.Magnet;
        switch (item)
        {
            case BoxItem.Gold: DropGold(GoldDropType.Gold, box.Position); break;
            case BoxItem.Gold2: DropGold(GoldDropType.Gold2, box.Position); break;
            case BoxItem.Gold3: DropGold(GoldDropType.Gold3, box.Position); break;
            case BoxItem.Magnet: DropItem(RewardType.magnet, box.Position); break;
            case BoxItem.Meat: DropItem(RewardType.health_kit, box.Position); break;
            case BoxItem.Bomb: DropItem(RewardType.bomb, box.Position); break;
        }
    }

    protected override void OnFenceRemoved(EnemyController fence)
    {
        if (RunData.expDropChance is { Count: > 0 }) DropEXP(GetEXPDropType() ?? EXPItem.Green, fence.Position);
    }

    static bool DropsGold(EnemyController enemy) => RunData.Rules.EnemiesDropGold && enemy.m_ZombieData.m_DropGold;

    static EXPItem? GetEXPDropType() =>
        RunData.expDropChance is { Count: > 0 } chances && DrawByPercent(chances) is { } kind and not EXPItem.None ? kind : null;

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

    // After the last boss nothing is picked up any more, so what counts flies to the hero by itself.
    void DropBossLoot(EnemyController boss)
    {
        if (!IsLastRound)
        {
            DropItem(RunData.Rules.EnemiesDropGold ? RewardType.gold_magnet : RewardType.magnet, boss.Position + Dice.InDisc);
            DropItem(RewardType.health_kit, boss.Position + Dice.InDisc);
            DropChest(boss);
        }
        DropGoldShower(boss, GoldDropType.Gold3);
        DropTokens(boss);
        if (IsLastRound && RunData.Rules.EnemiesDropGold) GetAllGold();
        if (IsLastRound && DropsTokens) GetAllEventToken();
    }

    void DropEliteLoot(EnemyController elite)
    {
        DropGoldShower(elite, GoldDropType.Gold2);
        DropTokens(elite);
        DropChest(elite);
    }

    void DropGoldShower(EnemyController enemy, GoldDropType size)
    {
        if (!DropsGold(enemy)) return;
        for (int i = 0; i < GoldShower; i++) DropGold(size, enemy.Position + Dice.InDisc * Dice.Range(1, 3));
    }

    void DropTokens(EnemyController enemy)
    {
        if (!DropsTokens) return;
        int tokens = enemy.m_ZombieData.IsBoss()
            ? Dice.Range(Tuning.CF_MIN_EVENT_TOKEN_BOSS, Tuning.CF_MAX_EVENT_TOKEN_BOSS + 1)
            : Dice.Range(Tuning.CF_MIN_EVENT_TOKEN_MINIBOSS, Tuning.CF_MAX_EVENT_TOKEN_MINIBOSS + 1);
        if (SeasonEventUtils.IsBoughtX2SeasonEventToken()) tokens *= 2;
        for (int i = 0; i < tokens; i++) DropItem(RewardType.season_event_token, enemy.Position + Dice.InDisc * TokenReach);
    }

    void DropChest(EnemyController enemy)
    {
        bool isBoss = enemy.m_ZombieData.IsBoss();
        int number = isBoss ? ++RunData.m_BossChestDropped : ++RunData.m_EliteChestDropped;
        var chest = new DropItemData(RewardType.perk_chest, isFromBoss: isBoss ? 1 : 0, chest_number: number);
        SpawnItemDrop(chest, NormalizePosDrop(enemy.Position));
    }

    void RestoreDrop(ItemDropCache drop, Vector2 place)
    {
        switch (drop.m_ItemDropType)
        {
            case ItemDropType.Exp: DropEXP((EXPItem)drop.m_ItemNumType, place); break;
            case ItemDropType.Gold when !RunData.Rules.HasGold: DropItem(RewardType.health_kit, place); break;
            case ItemDropType.Gold when (GoldDropType)drop.m_ItemNumType is var size && Enum.IsDefined(size): DropGold(size, place); break;
            case var other when RewardOf(other) is { } reward: DropItem(reward, place); break;
        }
    }

    void DropEXP(EXPItem kind, Vector2 place, bool countsForBlessing = false) =>
        SpawnEXPDrop(kind, new DropItemData(RewardType.exp, value: RunData.GetEXPValue(kind)), NormalizePosDrop(place), countsForBlessing);

    void DropGold(GoldDropType size, Vector2 place) =>
        SpawnGoldDrop(size, new DropItemData(RewardType.gold, value: RunData.GetGoldValue(size)), NormalizePosDrop(place));

    void DropItem(RewardType type, Vector2 place) =>
        SpawnItemDrop(new DropItemData(type, value: type == RewardType.season_event_token ? 1 : 0), NormalizePosDrop(place));
}
