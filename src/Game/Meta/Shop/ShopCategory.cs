namespace Gildrun.Meta.Shop;

/// <summary>The sections of the shop; its rows hold these names.</summary>
public enum ShopCategory
{
    Offers, SpecialChest, Chest, Ruby, Gold, Daily, HeroShard, HomeOffers, LimitedOffer, WeaponS, Hero, SeasonEventOffers,
    SeasonEventSpecialOffers, Alchemy, MonopolyOffers, WhackAMoleOffers, TileConnectOffers, SlotMachineOffers, MatchThreeOffers,
    Pet, DailyItem, ChestPet, SkipAds, BounceWickOffers,
}
