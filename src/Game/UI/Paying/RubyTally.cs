namespace Gildrun.UI;

/// <summary>The rubies that a page has taken since it opened. Each price may be small, but press by press they add up.</summary>
sealed class RubyTally : Component
{
    internal long Paid { get; set; }

    protected override void OnEnable() => Paid = 0;
}
