/*
 * Describes one skill and fills in the numbers that its data left unset. Clone normalizes the copy
 * it returns and leaves the source untouched; a skill that is not cloned needs its own call to
 * Normalize.
 */
namespace Gildrun.Config;

/// <summary>A skill that the player sets off with a button.</summary>
public sealed class HeroSkill(HeroSkill.NameCode nameCode, float coolDown)
{
    const float UsualEnergy = 150;

    /// <summary>The skills that exist.</summary>
    public enum NameCode
    {
        None = -1, Blink, SilentSlash, Melt, MegaBullet, Grenade, RocketLauncher, KiBarrier, KirinFist, RocketLauncher_Ship,
        IonShield_Ship, TrickKnife, Retreat, EnterSandman, SmashingSolo, BerserkerRage, Punish, FlashBang, Chakram, SplitShot, Hawkeye,
    }

    public string m_Name = "";
    public NameCode m_NameCode = nameCode;
    public float m_CoolDown = coolDown;
    /// <summary>
    /// Zero means unset for both PvP limits; Normalize then puts m_CoolDown there.
    /// </summary>
    public float m_CoolDownPvPMax;
    public float m_CoolDownPvPMin;
    public int m_Charge = 1;
    public float m_Energy;
    public bool m_RequireJoystick;
    public bool m_RequireAim;
    public string m_Desc = "";
    public string m_HeroName = "";
    public string m_HeroNameCode = "";
    public HeroClass m_Class;
    public Dictionary<string, float> m_SkillData = [];

    public HeroSkill Clone()
    {
        // The copy is shallow: both skills share one m_SkillData, so a change to an entry shows in
        // both.
        var copy = (HeroSkill)MemberwiseClone();
        copy.Normalize();
        return copy;
    }

    public void Normalize()
    {
        if (m_Energy <= 0) m_Energy = UsualEnergy;
        // Once filled, the limits no longer follow m_CoolDown, so set that before normalizing.
        if (m_CoolDownPvPMin == 0) m_CoolDownPvPMin = m_CoolDown;
        if (m_CoolDownPvPMax == 0) m_CoolDownPvPMax = m_CoolDown;
    }
}
