using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Config;

namespace Gildrun.Battle.Field;

/// <summary>Shows, with his portrait, where a hero is whom the camera does not follow.</summary>
public sealed class HeroPos : EdgeMarker
{
    [Child] Sprite m_Icon = null!;
    HeroController? m_Hero;

    protected override Vector2? Target => m_Hero == null ? null : m_Hero.Position;

    public void SetHero(HeroController hero)
    {
        m_Hero = hero;
        m_Icon.Picture = GameUtils.LoadHeroAva(hero.m_HeroData);
    }
}
