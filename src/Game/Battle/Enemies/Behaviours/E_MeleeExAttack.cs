namespace Gildrun.Battle.Enemies;

/// <summary>An enemy that winds up and slashes at the moment that its attack clip tells.</summary>
public class E_MeleeExAttack : E_MeleeMarionet
{
    public string m_EventAttack = "attack";

    [Child] E_MeleeDmgBox m_MeleeDmgBox = null!;

    public void DoSlash() => m_MeleeDmgBox.Damage(this);

    protected override void OnCreate()
    {
        base.OnCreate();
        m_SkeletonAnim.Happened += (_, name) =>
        {
            if (name == m_EventAttack && IS_ALIVE) DoSlash();
        };
    }

    protected override IEnumerable<string> Check() => CheckClip(m_AttackAnimName, m_EventAttack);
}
