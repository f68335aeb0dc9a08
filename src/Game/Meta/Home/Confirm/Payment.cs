namespace Gildrun.Meta.Home;

/// <summary>How the player agreed to pay; in neither way when they declined.</summary>
public readonly record struct Payment(bool confirmRuby, bool confirmAd);
