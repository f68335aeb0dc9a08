using Gildrun.Core;

namespace Gildrun.Meta.MiniEvents;

// The hammer, and the three ways to bring it down. Every device picks a hole, and strikes in the same frame.
public sealed partial class MoleHolePlayField
{
    const string SmashDown = "smash_down", Strike = "atk";

    /// <summary>So fast that it lands within 0.08 s: a slower one would be called off by the next blow of a quick player.</summary>
    const float SmashSpeed = 3.2f;

    const float StickTilt = 0.5f, StickSector = 0.38f;
    const int Middle = MOLE_HOLE_AMOUNT / 2, Columns = 3;

    // The holes row by row from the upper left, as they lie on the keyboard.
    static readonly Key[] s_Letters = [Key.Q, Key.W, Key.E, Key.A, Key.S, Key.D, Key.Z, Key.X, Key.C];
    static readonly Key[] s_Numbers =
        [Key.NumPad7, Key.NumPad8, Key.NumPad9, Key.NumPad4, Key.NumPad5, Key.NumPad6, Key.NumPad1, Key.NumPad2, Key.NumPad3];

    [Child] Rect hammer = null!;
    [Child] Figure animHammer = null!;
    [Child] Particles m_Dust = null!;

    /// <summary>The hole to which stick or cross of the pad point.</summary>
    static int ChosenByPad
    {
        get
        {
            var way = Controls.PadStick;
            way.X += (Controls.Held(Key.PadRight) ? 1 : 0) - (Controls.Held(Key.PadLeft) ? 1 : 0);
            way.Y += (Controls.Held(Key.PadUp) ? 1 : 0) - (Controls.Held(Key.PadDown) ? 1 : 0);
            return way.Length() < StickTilt ? Middle : Middle + Step(way.X / way.Length()) - Columns * Step(way.Y / way.Length());
        }
    }

    protected override void OnFrame()
    {
        bool isByPad = Controls.Device == InputDevice.Pad, isByKeys = Controls.Device == InputDevice.Keys;
        int chosen = isByPad && isPlaying ? ChosenByPad : -1;
        for (int hole = 0; hole < moleHoles.Length; hole++) moleHoles[hole].Mark(isByKeys, hole == chosen);

        if (IsOpen && Clock.Scale > 0 && FindStruck() is { } struck) OnClickHole(struck);
    }

    static int Step(float share) => MathF.Abs(share) < StickSector ? 0 : MathF.Sign(share);

    MoleHole? FindStruck()
    {
        for (int hole = 0; hole < moleHoles.Length; hole++)
        {
            if (Controls.Pressed(s_Letters[hole]) || Controls.Pressed(s_Numbers[hole])
                || Controls.PointerPressed && moleHoles[hole].Hitbox.Contains(Controls.Pointer))
                return moleHoles[hole];
        }
        return Controls.Pressed(Key.PadA) ? moleHoles[ChosenByPad] : null;
    }

    void OnClickHole(MoleHole hole)
    {
        hammer.SetActive(true);
        hammer.Object.Position = hole.Hitbox.Center;
        animHammer.Play(SmashDown, blend: 0).AtSpeed(SmashSpeed);
    }

    void OnHammerSmashDown(ClipPlay play, string name)
    {
        if (name != Strike || !IsOpen) return;

        smashDownCount++;
        SoundConfig.getInstance().PlaySoundHammer();
        m_Dust.Restart();
        var area = hammer.CanvasArea;
        foreach (var hole in moleHoles) hole.OnHammerSmashDown(area);
    }
}
