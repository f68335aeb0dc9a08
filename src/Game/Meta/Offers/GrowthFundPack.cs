namespace Gildrun.Meta.Offers;

/// <summary>The three stretches of the growth fund.</summary>
public enum GrowthFundPack { Normal, Elite, Expert }
