namespace Gildrun.Battle.Enemies;

/// <summary>An enemy that charges, and slashes where the charge ends.</summary>
public class E_DashAndShoot : E_Dash
{
    [Child] E_MeleeDmgBox m_MeleeDmgBox = null!;

    public void DoSlash()
    {
        if (IS_ALIVE) m_MeleeDmgBox.Damage(this, isFlipY: enemyDirection.X < 0);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Dash.Ended += DoSlash;
    }
}
