using Gildrun.Battle.Characters;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>A pickup that is part of the level: it boosts the hero who walks into it, once.</summary>
public sealed class ItemBaseController : Component
{
    public ItemType m_ItemType;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag != GameTag.HERO || other.Get<HeroController>() is not { } hero) return;
        Object.Hide();
        SoundConfig.getInstance().PlaySoundGetItem();
        hero.ApplyItem(m_ItemType);
    }
}
