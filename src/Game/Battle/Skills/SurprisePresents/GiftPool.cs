/*
 * Draws what a destroyed box leaves behind from a table read out of JSON. The constructor fills
 * and sorts the table once; OnBoxDestroyed then draws through GetBoxItem, tries the gift as a
 * pickup, and otherwise drops it as treasure if the mode allows. The counts of rubies and
 * equipment live in the shared run data, not here, so a second pool would use up the same limits.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>What an exploded present may leave. A run gets only so many rubies and items from it.</summary>
public sealed class GiftPool
{
    /// <summary>The rates are rising thresholds of a roll from 1 to 100.</summary>
    readonly List<GachaRate<ItemDropConfig>> m_ListBoxItemChance = [];

    /// <param name="json">A list of <see cref="ItemDropConfig"/>; an entry of an unknown type is gold.</param>
    public GiftPool(string json)
    {
        foreach (var entry in Json.Read<List<ItemDropConfig>>(json) ?? [])
        {
            entry.itemDrop = Enums.TryNamed(entry.itemType, out BoxItem item) ? item : BoxItem.Gold;
            GameDataManager.AddAtRate(m_ListBoxItemChance, entry.rate, entry);
        }
        GameDataManager.SortByRate(m_ListBoxItemChance);
    }

    static GameDataManager RunData => GameDataManager.getInstance();
    static GameConfigManager Config => GameConfigManager.getInstance();

    /// <summary>
    /// In these modes a drawn treasure is lost, not drawn again.
    /// </summary>
    static bool GivesOnlyPickups => RunData.m_GameMode is GameMode.Challenge or GameMode.ClanBattle_Normal or GameMode.ClanBattle_Boss;

    public ItemDropConfig? GetBoxItem()
    {
        int roll = Dice.Range(1, 101);
        // The first threshold that reaches the roll wins, hence the sorting: with 30 and 50, a
        // roll of 40 takes the second, and 51 or more leaves nothing.
        return m_ListBoxItemChance.Find(line => roll <= line.rate) is { } drawn ? Dice.Pick(drawn.rewards) : null;
    }

    public void OnBoxDestroyed(Vector2 position)
    {
        if (InGameManager.IsPVP() || InGameManager.Battle is not { } battle || GetBoxItem() is not { } gift) return;
        if (PickupOf(gift.itemDrop) is { } pickup) battle.SpawnItemDrop(new DropItemData(pickup), position);
        else if (!GivesOnlyPickups) DropTreasure(battle, gift, battle.NormalizePosDrop(position));
    }

    /// <summary>
    /// Null marks the gift as treasure. A magnet turns into a health kit where the rules have no
    /// gems.
    /// </summary>
    static RewardType? PickupOf(BoxItem item) => item switch
    {
        BoxItem.Magnet when RunData.Rules.HasGems => RewardType.magnet,
        BoxItem.Magnet or BoxItem.Meat => RewardType.health_kit,
        BoxItem.Bomb => RewardType.bomb,
        _ => null,
    };

    static void DropTreasure(InGameBase battle, ItemDropConfig gift, Vector2 place)
    {
        int value = Dice.Range(gift.min, gift.max + 1);
        switch (gift.itemDrop)
        {
            case BoxItem.Gold or BoxItem.Gold2 or BoxItem.Gold3:
                var gold = new DropItemData(RewardType.gold, value: value * RunData.m_GoldScale);
                // The distance from Gold selects the drop's type, so both enums must keep the same
                // order; rubies work alike.
                battle.SpawnGoldDrop(GoldDropType.Gold + (gift.itemDrop - BoxItem.Gold), gold, place);
                break;
            // The count is compared before this drop is added: at 9 of 10, a drop of 5 still falls
            // whole. Once the limit is reached, no case matches and nothing falls.
            case BoxItem.Ruby or BoxItem.Ruby2 or BoxItem.Ruby3 when RunData.santaRubyDropped < Config.CF_SANTA_MAX_RUBY:
                var rubies = new DropItemData(RewardType.ruby, value: value);
                battle.SpawnRubyDrop(RubyDropType.Ruby + (gift.itemDrop - BoxItem.Ruby), rubies, place);
                RunData.santaRubyDropped += value;
                break;
            case BoxItem.ItemReward when RunData.santaEquipmentDropped < Config.CF_SANTA_MAX_EQUIPMENT:
                battle.SpawnItemRewardDrop(gift, place);
                RunData.santaEquipmentDropped++;
                break;
        }
    }
}
