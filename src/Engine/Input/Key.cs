namespace Gildrun.Engine;

/// <summary>A key of the keyboard, a button of the game pad, or a flick of its stick.</summary>
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    NumPad0, NumPad1, NumPad2, NumPad3, NumPad4, NumPad5, NumPad6, NumPad7, NumPad8, NumPad9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Escape, Enter, Space, Tab, Backspace, Delete, Shift, Control, Alt,
    PadLeft, PadRight, PadUp, PadDown, PadA, PadB, PadX, PadY, PadL, PadR, PadStart, PadSelect,
    StickLeft, StickRight, StickUp, StickDown,
}

/// <summary>What a player steers with; a finger counts as a mouse.</summary>
public enum InputDevice { Mouse, Keys, Pad }
