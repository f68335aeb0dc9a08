namespace Gildrun.Core.Audio;

/// <summary>What a control sounds like when it is used.</summary>
public enum ButtonSoundType { Click, Tab, TabIngame }
