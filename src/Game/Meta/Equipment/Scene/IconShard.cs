using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>The face of the hero whose shards are meant, with a count or without.</summary>
public sealed class IconShard : Component
{
    [Child] Image imgAvatar = null!;
    [Child] Label txtCount = null!;

    public void SetHero(HeroModel hero, int? count = null)
    {
        imgAvatar.Picture = GameUtils.LoadHeroMedal(hero.m_NameCode);
        txtCount.Text = $"{count}";
    }
}
