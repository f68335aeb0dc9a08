namespace Gildrun.Meta.Shop;

/// <summary>One reward as the tables spell it.</summary>
public class ItemRewardDataConfig : ItemRewardData
{
    /// <summary>The name of a <see cref="RewardType"/>; anything else counts as gold.</summary>
    public string? item_type;

    public string? name_code;
    public int amount;
}
