namespace Gildrun.Battle.Characters;

/// <summary>A button of the battle screen with a glow, and a hand that can point it out.</summary>
public class HeroControlBtn : Component
{
    [Child] protected ButtonFXController m_BtnFX = null!;
    [Child] SceneObject m_BtnTut = null!;

    public void ShowTut()
    {
        m_BtnFX.DoAnimFocus();
        m_BtnTut.Show();
    }

    public void HideTut()
    {
        m_BtnFX.DoAnimEnd();
        m_BtnTut.Hide();
    }
}
