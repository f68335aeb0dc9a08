/*
 * Turns the window's key and text events, the mouse and the game pads into calls on Controls.
 * Keys, letters and the mouse arrive through callbacks set up in the constructor, while Read polls
 * the pads, picks the one that acted last and passes on only what differs from the state before.
 * Button changes join the queue of Controls, but the stick's deflection is set at once.
 */
using Microsoft.Xna.Framework.Input;
using GameWindow = Microsoft.Xna.Framework.GameWindow;

namespace Gildrun.Engine;

/// <summary>Feeds <see cref="Controls"/> from the window's mouse, keyboard and game pads.</summary>
sealed class Devices
{
    const float RumbleStrength = 0.5f;

    static readonly Dictionary<Keys, Key> s_Keys = MapKeys();

    static readonly (Buttons Button, Key Key)[] s_PadButtons =
    [
        (Buttons.DPadLeft, Key.PadLeft), (Buttons.DPadRight, Key.PadRight), (Buttons.DPadUp, Key.PadUp), (Buttons.DPadDown, Key.PadDown),
        (Buttons.A, Key.PadA), (Buttons.B, Key.PadB), (Buttons.X, Key.PadX), (Buttons.Y, Key.PadY),
        (Buttons.LeftShoulder, Key.PadL), (Buttons.RightShoulder, Key.PadR), (Buttons.Start, Key.PadStart), (Buttons.Back, Key.PadSelect),
    ];

    readonly GamePadState[] m_Pads = new GamePadState[GamePad.MaximumGamePadCount];

    // The pad that did something last.
    int m_Current;
    /// <summary>
    /// The state that Controls was last told of. After a change of pads or a loss of focus,
    /// comparing with it releases what was held.
    /// </summary>
    GamePadState m_Pad;
    bool m_Focused, m_Rumbles, m_HadPad;

    public Devices(GameWindow window)
    {
        // A key without a mapping arrives as Key.None, which still sets AnyKeyPressed.
        window.KeyDown += (_, key) => Controls.Press(s_Keys.GetValueOrDefault(key.Key));
        window.KeyUp += (_, key) => Controls.Release(s_Keys.GetValueOrDefault(key.Key));
        window.TextInput += (_, typed) => Controls.Type([typed.Character]);
        MouseEvents.Watch();
    }

    /// <summary>Whether the player's pad was pulled out or has gone flat, until he takes up anything else.</summary>
    public bool LacksPad => m_HadPad && Controls.Device == InputDevice.Pad && !m_Pads[m_Current].IsConnected;

    /// <summary>Called once a frame, before the stage's own: pads must be asked, all else tells by itself.</summary>
    public void Read(bool focused)
    {
        if (m_Focused && !focused) Controls.ReleaseAll();
        m_Focused = focused;

        FindCurrent();
        var pad = focused ? m_Pads[m_Current] : default;
        foreach (var (button, key) in s_PadButtons)
        {
            if (pad.IsButtonDown(button) == m_Pad.IsButtonDown(button)) continue;
            if (pad.IsButtonDown(button)) Controls.Press(key);
            else Controls.Release(key);
        }
        // Set only on a change: the setter makes the pad the current device, so a stick held still
        // would take that back from the mouse in each frame.
        if (pad.ThumbSticks.Left != m_Pad.ThumbSticks.Left) Controls.PadStick = new Vector2(pad.ThumbSticks.Left.X, pad.ThumbSticks.Left.Y);
        m_Pad = pad;
        Rumble(focused && Controls.IsRumbling);
    }

    void Rumble(bool on)
    {
        if (on == m_Rumbles) return;
        m_Rumbles = on;
        GamePad.SetVibration(m_Current, on ? RumbleStrength : 0, on ? RumbleStrength : 0);
    }

    void FindCurrent()
    {
        for (int index = 0; index < m_Pads.Length; index++)
        {
            var before = m_Pads[index];
            var now = m_Pads[index] = GamePad.GetState(index, GamePadDeadZone.None);
            if (index == m_Current || !HasActed(before, now)) continue;

            // Vibration goes to m_Current, so the old pad must stop before the index changes; Read
            // then starts the new one.
            Rumble(false);
            m_Current = index;
        }
        m_HadPad |= m_Pads[m_Current].IsConnected;
    }

    /// <summary>
    /// Only a change counts: a stick going from 0.1 to 0.3 crosses the dead zone of 0.25 and acts,
    /// one resting at 0.3 does not.
    /// </summary>
    static bool HasActed(in GamePadState before, in GamePadState now)
    {
        foreach (var (button, _) in s_PadButtons)
            if (now.IsButtonDown(button) && !before.IsButtonDown(button)) return true;
        return before.ThumbSticks.Left.Length() < Controls.PadDeadZone && now.ThumbSticks.Left.Length() >= Controls.PadDeadZone;
    }

    static Dictionary<Keys, Key> MapKeys()
    {
        Dictionary<Keys, Key> keys = new()
        {
            [Keys.Back] = Key.Backspace,
            [Keys.LeftShift] = Key.Shift,
            [Keys.RightShift] = Key.Shift,
            [Keys.LeftControl] = Key.Control,
            [Keys.RightControl] = Key.Control,
            [Keys.LeftWindows] = Key.Control,
            [Keys.LeftAlt] = Key.Alt,
            [Keys.RightAlt] = Key.Alt,
        };
        // Keys with the same name in both enums map to each other; pad and stick keys have no
        // namesake and drop out.
        foreach (var key in Enum.GetValues<Key>())
        {
            if (Enum.TryParse(key.ToString(), out Keys named)) keys[named] = key;
        }
        return keys;
    }
}
