using Gildrun.Rules;

namespace Gildrun.Data;

/// <summary>One reward as the tables spell it. Rows are shared, so change or show a <see cref="Clone"/>.</summary>
public class ItemRewardDataConfig : ItemRewardData
{
    /// <summary>The name of a <see cref="RewardType"/>; anything else counts as gold.</summary>
    public string? item_type;

    public string? name_code;
    public int amount;

    /// <summary>The amount is <see cref="PrizeGold"/>.</summary>
    public bool grows;

    /// <summary>All the rewards of a table row as one new bundle. Boxes among them are rolled anew on each call.</summary>
    public static OfferData ConvertListRewardConfigToOfferData(IEnumerable<ItemRewardDataConfig>? rewards)
    {
        var bundle = new OfferData();
        foreach (var reward in rewards ?? []) bundle.AddOffer(reward.ConvertToOfferData());
        return bundle;
    }

    public override void Normalize()
    {
        type = Enum.TryParse(item_type, out RewardType parsed) ? parsed : RewardType.gold;
        e_name_code = name_code;
        count = grows ? PrizeGold.Of(amount) : amount;
        base.Normalize();
    }

    public override OfferData ConvertToOfferData()
    {
        Normalize();
        string name = string.IsNullOrEmpty(name_code) ? OfflineLogic.AnyOne : name_code;
        if (type == RewardType.shard) name_code = name;
        return type switch
        {
            RewardType.shard => new OfferData { shards = { [name] = count } },
            RewardType.hero => new OfferData { heroes = { [name] = count } },
            RewardType.material => new OfferData { material = { [name] = count } },
            RewardType.gacha_box => GachaManager.OpenGachaBox(name_code) ?? new OfferData(),
            _ => ToBundle(asConfigured: true),
        };
    }

    /// <summary>A normalised copy.</summary>
    public ItemRewardDataConfig Clone()
    {
        var copy = (ItemRewardDataConfig)MemberwiseClone();
        copy.Normalize();
        return copy;
    }
}
