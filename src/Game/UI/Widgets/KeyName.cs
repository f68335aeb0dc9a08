namespace Gildrun.UI;

/// <summary>Names the key of the button that it lies on; to whoever plays by pad, the pad's.</summary>
[Requires(typeof(Label))]
public sealed class KeyName : Component
{
    (InputDevice Device, Key[] Keys)? m_Shown;

    protected override void OnFrame()
    {
        var device = Controls.Device == InputDevice.Pad ? InputDevice.Pad : InputDevice.Keys;
        var keys = Object.GetInParent<Pressable>()?.Keys ?? [];
        if (m_Shown == (device, keys)) return;

        m_Shown = (device, keys);
        Object.GetOrAdd<Label>().Text = NameOf(Array.Find(keys, key => Controls.DeviceOf(key) == device));
    }

    static string NameOf(Key key) => key switch
    {
        Key.None => "",
        Key.PadL => "LB",
        Key.PadR => "RB",
        >= Key.PadLeft => $"{key}".Replace("Pad", ""),
        _ => $"{key}",
    };
}
