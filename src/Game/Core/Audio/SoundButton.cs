namespace Gildrun.Core;

/// <summary>Gives a control another sound than the click that all have.</summary>
public sealed class SoundButton : Component
{
    public ButtonSoundType m_ButtonSoundType;

    internal static void PlayFor(Pressable control)
    {
        var sounds = SoundConfig.getInstance();
        switch (control.Get<SoundButton>()?.m_ButtonSoundType)
        {
            case ButtonSoundType.Tab: sounds.PlaySoundPopup(); break;
            case ButtonSoundType.TabIngame: sounds.PlaySoundTabIngame(); break;
            default: sounds.PlaySoundClick(); break;
        }
    }
}

/// <summary>What a control sounds like when it is used.</summary>
public enum ButtonSoundType { Click, Tab, TabIngame }
