namespace Gildrun.Core;

/// <summary>Gives a control another sound than the click that all have.</summary>
public sealed class SoundButton : Component
{
    public ButtonSoundType m_ButtonSoundType;

    /// <summary>It is locked, and a press only tells why.</summary>
    public bool IsLocked { get; set; }

    internal static void PlayFor(Pressable control)
    {
        var sounds = SoundConfig.getInstance();
        var own = control.Get<SoundButton>();
        if (own is { IsLocked: true } || IsGrey(control))
        {
            sounds.PlaySoundRefuse();
            return;
        }
        switch (own?.m_ButtonSoundType)
        {
            case ButtonSoundType.Tab: sounds.PlaySoundPopup(); break;
            case ButtonSoundType.TabIngame: sounds.PlaySoundTabIngame(); break;
            default: sounds.PlaySoundClick(); break;
        }
    }

    // The round grey ones are plain tools.
    static bool IsGrey(Pressable control) => control is Button { Look: "off", Shape: not "round" };
}

/// <summary>What a control sounds like when it is used.</summary>
public enum ButtonSoundType { Click, Tab, TabIngame }
