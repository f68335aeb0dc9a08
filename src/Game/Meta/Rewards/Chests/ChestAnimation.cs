namespace Gildrun.Meta.Rewards;

/// <summary>A chest among controls, which dozes until it is opened.</summary>
[Requires(typeof(Rect))]
[Requires(typeof(Figure))]
public sealed class ChestAnimation : Component
{
    public const string Wood = "ChestWood", Silver = "ChestSilver", Gold = "ChestGold", Craft = "craft";

    const string BurstEvent = "item";
    const string IdlePlain = "idle_chest_1", IdleGold = "idle_chest_2", Eager = "noti";
    const string OpenPlain = "open_chest_1", OpenGold = "open_chest_2", OpenCraft = "open_craft";

    // The shop names its chests by their icons.
    static readonly Dictionary<string, string> s_TypeOfIcon = new()
    {
        ["chest_1"] = Silver,
        ["chest_2"] = Gold,
        ["chest_special"] = "ChestSpecial",
        ["chest_hero"] = "ChestHero",
        ["chest_alchemy"] = "ChestAlchemy",
        ["silver_pet_chest"] = "ChestPet",
        ["gold_pet_chest"] = "ChestPetGold",
    };

    public string m_ChestType = Wood;

    bool m_IsOpening;

    /// <summary>Told once for each opening, at the moment when the chest bursts open.</summary>
    public Action? OnAnimEvent { get; set; }

    Figure Figure => field ??= Object.GetOrAdd<Figure>();

    public void ShowAnim(string? chestType)
    {
        Become(chestType);
        Figure.Play(m_ChestType == Gold ? IdleGold : IdlePlain, loop: true, blend: 0);
    }

    /// <summary>It cannot wait to be opened.</summary>
    public void ShowEager(string chestType)
    {
        Become(chestType);
        Figure.Play(Eager, loop: true, blend: 0);
    }

    public void ShowOpenAnim(string chestType)
    {
        Become(chestType);
        m_IsOpening = true;
        string clip = m_ChestType switch { Gold => OpenGold, Craft => OpenCraft, _ => OpenPlain };

        // Whoever waits for the burst is told at the end at the latest, whatever the art does.
        var play = Figure.Play(clip, blend: 0).OnCompleted(Burst).OnEvent(name =>
        {
            if (name == BurstEvent) Burst();
        });
        if (!play.Exists) Burst();
    }

    public void ChangeAlpha(float alpha) => Figure.Opacity = alpha;

    protected override IEnumerable<string> Check() => Figure.Lacks(IdlePlain, IdleGold, Eager, OpenPlain, OpenGold, OpenCraft);

    void Become(string? chestType)
    {
        m_IsOpening = false;
        m_ChestType = chestType is null ? Silver : s_TypeOfIcon.GetValueOrDefault(chestType, chestType);
        Figure.Rest();
        Figure.Skin = Figure.Data?.HasSkin(m_ChestType) == true ? m_ChestType : FigureData.UsualSkin;
    }

    void Burst()
    {
        if (!m_IsOpening) return;

        m_IsOpening = false;
        OnAnimEvent?.Invoke();
    }
}
