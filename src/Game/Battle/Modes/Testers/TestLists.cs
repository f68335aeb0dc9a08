using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>The foot of the weapon test: how fast time runs, and the names of all weapons and perks.</summary>
public sealed class TestLists : Component
{
    [Child] Label m_CurWeapon = null!;
    [Child] Label m_ListWeapons = null!;
    [Child] Label m_ListPerk = null!;
    [Child] Label m_TimeScale = null!;
    [Child] Slider m_Slider = null!;

    /// <summary>The names of all perks that the tables know.</summary>
    public static List<string> GetAllConfigPerks() => [.. DBHelper.GetListPerkModels().Select(perk => $"{perk.m_PerkName}")];

    public void Show(HeroController hero)
    {
        m_CurWeapon.Text = hero.m_CurrentWeapon.m_NameCode;
        m_ListWeapons.Text = string.Join(", ", DBHelper.GetAllConfigWeaponModels().Select(weapon => weapon.m_NameCode));
        m_ListPerk.Text = string.Join(", ", GetAllConfigPerks());
    }

    /// <summary>Lets the battle run so many times as fast.</summary>
    public void SetupTimeScale(float scale)
    {
        InGameManager.getInstance().GAME_SPEED = scale;
        InGameManager.RestoreSpeed();
        m_TimeScale.SetTerm("Tester/time_scale", scale.ToString("0.0"));
    }

    protected override void OnEnable()
    {
        m_Slider.SetSilently(1);
        m_TimeScale.SetTerm("Tester/time_scale", "1.0");
    }
}
