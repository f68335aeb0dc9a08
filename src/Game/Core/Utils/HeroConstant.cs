namespace Gildrun.Core;

/// <summary>Numbers that all heroes share.</summary>
public static class HeroConstant
{
    /// <summary>The element that stands for any element.</summary>
    public const int HERO_ELEMENT_RAINBOW = 1000;
}
