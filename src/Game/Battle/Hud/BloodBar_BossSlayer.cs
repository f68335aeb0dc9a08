namespace Gildrun.Battle.Hud;

/// <summary>The bar of a boss with many lives: it counts them, and takes a new colour for each.</summary>
public sealed class BloodBar_BossSlayer : BloodBar
{
    const float ColorStrength = 0.75f;

    static readonly uint[] s_Colors =
        [0xFFFF00, 0xFFAA00, 0xFF0055, 0xFF00FF, 0xAA00FF, 0x0000FF, 0x0055FF, 0x00FFFF, 0x00FFAA, 0x00FF00, 0x4BFF00, 0xFF0000];

    [Child] Label m_TextLifeLeft = null!;
    int m_NextColor;

    public void SetTextLives(int live) => m_TextLifeLeft.Text = $"×{live}";

    public void ChangeColor()
    {
        OnCanvas?.Wash = Color.FromHex(s_Colors[m_NextColor], ColorStrength);
        m_NextColor = (m_NextColor + 1) % s_Colors.Length;
    }
}
