namespace Gildrun.Battle.Enemies;

/// <summary>Dresses the figure on its object: a skin, and a picture in place of its weapon.</summary>
[Requires(typeof(Figure))]
public sealed class EnemyEquipManager : Component
{
    public string[] WeaponSlots = ["Weapon"];

    /// <summary>What it wears, from the start if the template says so.</summary>
    public Picture? m_CurAsset;

    Figure Wearer => field ??= Object.GetOrAdd<Figure>();

    public void SetSkin(string skin) => Wearer.Skin = skin;

    /// <summary>False when the figure has no slot for it.</summary>
    public bool Equip(Picture weapon)
    {
        m_CurAsset = weapon;
        bool worn = false;
        foreach (string slot in WeaponSlots) worn |= Wearer.Replace(slot, weapon);
        return worn;
    }

    protected override void OnCreate()
    {
        if (m_CurAsset is not null) Equip(m_CurAsset);
    }
}
