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

    protected override void OnFrame()
    {
        if (m_Shown == Controls.Device) return;

        m_Shown = Controls.Device;
        Object.GetOrAdd<Label>().Term = Controls.Device switch
        {
            InputDevice.Keys when Keys != "" => Keys,
            InputDevice.Pad => Pad,
            _ => Mouse,
        };
    }
}
