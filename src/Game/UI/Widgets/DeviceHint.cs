namespace Gildrun.UI;

/// <summary>Names the controls of the device that the player used last.</summary>
[Requires(typeof(Label))]
public sealed class DeviceHint : Component
{
    InputDevice? m_Shown;

    public string Mouse { get; set; } = "";

    /// <summary>Unless given, the mouse's words speak of the keys, too.</summary>
    public string Keys { get; set; } = "";

    public string Pad { get; set; } = "";

    /// <summary>Whether the keys do now what it says of them. Else everybody reads the mouse's words.</summary>
    public bool IsTrue { get; set; } = true;

    protected override void OnFrame()
    {
        var device = IsTrue ? Controls.Device : InputDevice.Mouse;
        if (m_Shown == device) return;

        m_Shown = device;
        Object.GetOrAdd<Label>().Term = device switch
        {
            InputDevice.Keys when Keys != "" => Keys,
            InputDevice.Pad => Pad,
            _ => Mouse,
        };
    }
}
