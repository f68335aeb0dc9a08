using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Leaves an exploding present at the hero's feet, or in the arena at the opponent's. Something may be left of it.</summary>
public sealed class SurprisePresentSkill : HeroUniqueSkill
{
    public Template? m_BombGiftPrefab;

    GiftPool m_Gifts = new("");

    public override void LoadPrefabs() => Pooled(m_BombGiftPrefab);

    public override void UseSkill()
    {
        if (!MayUse) return;
        if (HeroCanAct) SpawnGift();
        EnterCooldown();
    }

    protected override void LoadConfig() => m_Gifts = new GiftPool(DBHelper.GetConfigString($"santa_gift_item_pool_lv{m_Level}"));

    void SpawnGift()
    {
        var receiver = InGameManager.IsPVP() ? FindTarget() ?? m_Hero : m_Hero;
        if (SkillProjectile.Spawn<BombGift>(m_BombGiftPrefab, m_Hero, perkName, Stat.dmgRatio, receiver.Position, 1) is not { } gift) return;
        gift.SetExplosionSize(Stat.size);
        gift.Deploy(Duration, m_Gifts.OnBoxDestroyed);
    }
}
