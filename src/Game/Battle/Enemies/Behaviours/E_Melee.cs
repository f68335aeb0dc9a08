namespace Gildrun.Battle.Enemies;

/// <summary>An enemy that slashes what stands before it after each cooldown.</summary>
public class E_Melee : E_Shooter
{
    [Child] E_MeleeDmgBox m_MeleeDmgBox = null!;

    protected override bool IsArmed => true;

    public override void DoAttack()
    {
        if (BeginAttack()) DoSlash();
    }

    public void DoSlash() => m_MeleeDmgBox.Damage(this);
}
