namespace Gildrun.Battle.Characters;

/// <summary>Flies straight, and ends at the first whom it hits unless it pierces.</summary>
public class BasicPetBullet : PetProjectileController
{
    public bool m_IsPiercing;

    protected sealed override void OnTouch(CharacterBase foe)
    {
        if (!Hit(foe)) return;
        SpawnImpactFX();
        if (!m_IsPiercing) OnHitEndBullet();
    }

    protected virtual void OnHitEndBullet() => End();
}
