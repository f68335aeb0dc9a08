namespace Gildrun.Battle.Run;

/// <summary>What can lie on the ground of a battle.</summary>
public enum ItemDropType
{
    Exp, Gold, Meat, Magnet, Bomb, Chest, Material, GoldChest, GoldMagnet, SeasonEventToken, Ruby, ItemReward, EndlessGem,
}
