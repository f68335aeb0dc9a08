using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.MiniEvents;

/// <summary>One hole of the yard, and the thief who looks out of it.</summary>
public sealed class MoleHole : Component
{
    public const string MOLE_NORMAL_SKIN = "act1_orc1", MOLE_BOOM_SKIN = "orc_boom", MOLE_HAT_SKIN = "act1_orc2",
        MOLE_GOLD_SKIN = "orc_gold", MOLE_SPECIAL_SKIN = "orc_S";

    const string ANIM_MOLE_APPEAR = "appear", ANIM_MOLE_IDLE = "idle", ANIM_MOLE_IDLE_NOHAT = "idle_nohat",
        ANIM_MOLE_SHOCKED = "shocked", ANIM_MOLE_WAKE_UP = "wake_up", ANIM_MOLE_EXPLODE = "explode",
        ANIM_MOLE_DISAPPEAR = "disappear", ANIM_MOLE_DISAPPEAR_NOHAT = "disappear_nohat",
        ANIM_MOLE_PIT_NO = "pit_no", ANIM_MOLE_PIT_NO_NOHAT = "pit_no_nohat";

    const int ExplosionTrack = 1, LowestLevel = 1, HighestLevel = 3;

    [Child] Rect hitbox = null!;
    [Child] Figure animHole = null!;
    [Child] Label txtHealth = null!;
    [Child] SceneObject m_Key = null!;
    [Child] SceneObject m_Chosen = null!;

    MoleKind? m_Kind;
    double showTimer;
    int health = 1;
    bool m_IsSinking;

    /// <summary>Told when a thief has taken his last blow.</summary>
    public event Action<MoleHole, MoleKind>? Died;

    /// <summary>Whether somebody looks out, or has not quite gone yet.</summary>
    public bool isShowing { get; private set; }

    /// <summary>Who looks out and can still be struck; null when nobody does.</summary>
    public MoleKind? Target => isShowing && health > 0 ? m_Kind : null;

    /// <summary>Where a blow has to land, and a click to be made.</summary>
    public Area Hitbox => hitbox.CanvasArea;

    bool HasLostHat => m_Kind is { Type: MoleHoleType.Hat or MoleHoleType.Gold } && health < m_Kind.Health;

    /// <summary>Has a thief look out, for as long as his kind does at that level.</summary>
    public void Show(MoleKind kind, int level)
    {
        if (isShowing) return;

        m_Kind = kind;
        health = kind.Health;
        showTimer = kind.ShowTimes.ElementAtOrDefault(Math.Clamp(level, LowestLevel, HighestLevel));
        isShowing = true;
        m_IsSinking = false;
        animHole.Skin = SkinOf(kind.Type);
        PlayAppearSound();
        animHole.Play(ANIM_MOLE_APPEAR, blend: 0);
        animHole.Queue(ANIM_MOLE_IDLE, loop: true);
        UpdateUI();
    }

    /// <summary>The hammer has come down somewhere.</summary>
    public void OnHammerSmashDown(in Area hammer)
    {
        if (CheckHit(hammer)) OnHit();
    }

    /// <summary>Sends the thief back down.</summary>
    public void Hide()
    {
        if (!isShowing || m_IsSinking) return;

        m_IsSinking = true;
        animHole.Play((health > 0, HasLostHat) switch
        {
            (true, false) => ANIM_MOLE_PIT_NO,
            (true, true) => ANIM_MOLE_PIT_NO_NOHAT,
            (false, false) => ANIM_MOLE_DISAPPEAR,
            (false, true) => ANIM_MOLE_DISAPPEAR_NOHAT,
        });
    }

    /// <summary>Empties the hole at once.</summary>
    public void Clear()
    {
        isShowing = m_IsSinking = false;
        animHole.ClearTrack(ExplosionTrack);
        animHole.Play(ANIM_MOLE_PIT_NO, blend: 0).From(animHole.SecondsOf(ANIM_MOLE_PIT_NO));
        UpdateUI();
    }

    /// <summary>Marks the hole for who plays by keys or by pad.</summary>
    public void Mark(bool hasKey, bool isChosen)
    {
        m_Key.SetActive(hasKey);
        m_Chosen.SetActive(isChosen);
    }

    protected override IEnumerable<string> Check() => animHole.Lacks(
        ANIM_MOLE_APPEAR, ANIM_MOLE_IDLE, ANIM_MOLE_IDLE_NOHAT, ANIM_MOLE_SHOCKED, ANIM_MOLE_WAKE_UP, ANIM_MOLE_EXPLODE,
        ANIM_MOLE_DISAPPEAR, ANIM_MOLE_DISAPPEAR_NOHAT, ANIM_MOLE_PIT_NO, ANIM_MOLE_PIT_NO_NOHAT);

    protected override void OnCreate()
    {
        animHole.Completed += OnClipCompleted;
        Clear();
    }

    // The dead stay until they have been stunned enough.
    protected override void OnFrame()
    {
        if (!isShowing || m_IsSinking || health <= 0) return;

        showTimer -= Clock.Delta;
        if (showTimer <= 0) Hide();
    }

    static string SkinOf(MoleHoleType type) => type switch
    {
        MoleHoleType.Boom => MOLE_BOOM_SKIN,
        MoleHoleType.Hat => MOLE_HAT_SKIN,
        MoleHoleType.Gold => MOLE_GOLD_SKIN,
        MoleHoleType.Special => MOLE_SPECIAL_SKIN,
        _ => MOLE_NORMAL_SKIN,
    };

    void PlayAppearSound()
    {
        var sounds = SoundConfig.getInstance();
        if (m_Kind is { Type: MoleHoleType.Boom }) sounds.PlaySoundAppearBoom();
        else if (m_Kind is { Type: MoleHoleType.Gold or MoleHoleType.Special }) sounds.PlaySoundAppear2();
        else sounds.PlaySoundAppear1();
    }

    bool CheckHit(in Area hammer) => Target is not null && Hitbox.Overlaps(hammer);

    void OnHit()
    {
        SoundConfig.getInstance().PlaySoundMoleHitted();
        m_IsSinking = false;
        health--;
        animHole.Play(ANIM_MOLE_SHOCKED, blend: 0);
        UpdateUI();
        if (health > 0)
        {
            animHole.Queue(ANIM_MOLE_WAKE_UP);
            animHole.Queue(HasLostHat ? ANIM_MOLE_IDLE_NOHAT : ANIM_MOLE_IDLE, loop: true);
        }
        else OnDie();
    }

    void OnDie()
    {
        if (m_Kind!.Type == MoleHoleType.Boom)
        {
            SoundConfig.getInstance().PlaySoundBoom();
            animHole.Play(ANIM_MOLE_EXPLODE, track: ExplosionTrack, blend: 0);
        }
        Died?.Invoke(this, m_Kind);
    }

    void OnClipCompleted(ClipPlay play)
    {
        if (play.Track == ExplosionTrack) animHole.ClearTrack(ExplosionTrack);
        else if (m_IsSinking)
        {
            isShowing = m_IsSinking = false;
            UpdateUI();
        }
        else if (isShowing && health <= 0) Hide();
    }

    void UpdateUI()
    {
        // Nobody is to be asked for a blow at the bomb.
        txtHealth.SetActive(Target is { Type: not MoleHoleType.Boom });
        txtHealth.SetNumber(health);
    }
}
