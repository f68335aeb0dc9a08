using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>A cell in the ring of the lucky wheel.</summary>
public sealed class LuckyWheelItem : Component
{
    const float AdOpacity = 0.35f;
    const float AfterglowSeconds = 0.2f, Punch = 0.25f, PunchSeconds = 0.3f;

    [Child] Image m_Frame = null!;
    [Child] Image m_PerkSprite = null!;
    [Child] Image m_Cursor = null!;
    [Child] Image m_SelectedEffect = null!;
    [Child] SceneObject m_FreeMark = null!;
    [Child] SceneObject m_AdMark = null!;

    public void SetPerk(PerkModel perk)
    {
        m_Frame.Picture = Assets.Load<Picture>($"Controls/cell/{perk.Kind()}");
        m_PerkSprite.Picture = perk.m_PerkName.Icon();
        Tween.KillAll(m_Cursor.Object);
        m_Cursor.Opacity = 0;
        m_SelectedEffect.Hide();
    }

    /// <summary>The running light. It fades when it leaves, and so draws a tail.</summary>
    public void SelectSlot(bool select)
    {
        Tween.KillAll(m_Cursor.Object);
        if (select) m_Cursor.Opacity = 1;
        else m_Cursor.FadeTo(0, AfterglowSeconds).InRealTime();
    }

    /// <summary>Marks the cell as won, or as what an ad would add.</summary>
    public void DecideSlot(bool isFree)
    {
        if (m_SelectedEffect.Object.Active) return;

        m_SelectedEffect.Opacity = isFree ? 1 : AdOpacity;
        m_FreeMark.SetActive(isFree);
        m_AdMark.SetActive(!isFree);
        m_SelectedEffect.Show();
        m_Frame.Object.PunchScale(Punch, PunchSeconds).InRealTime();
    }
}
