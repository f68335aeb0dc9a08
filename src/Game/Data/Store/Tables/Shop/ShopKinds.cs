namespace Gildrun.Data;

/// <summary>The sections of the shop; its rows hold these names.</summary>
public enum ShopCategory
{
    Offers, SpecialChest, Chest, Ruby, Gold, Daily, HeroShard, HomeOffers, LimitedOffer, WeaponS, Hero, SeasonEventOffers,
    SeasonEventSpecialOffers, Alchemy, MonopolyOffers, WhackAMoleOffers, TileConnectOffers, SlotMachineOffers, MatchThreeOffers,
    Pet, DailyItem, ChestPet, SkipAds, BounceWickOffers,
}

/// <summary>What a shop item is paid with; its row holds these names.</summary>
public enum ShopPriceUnit
{
    free, ad, ruby, gold, usd, daily_free, key_gold, key_silver, key_special, key_hero_shard, key_pet_gold, key_pet_silver,
    skip_ads_token,
}
