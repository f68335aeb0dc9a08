namespace Gildrun.DevTools;

/// <summary>What a feature adds to every battle of <c>play</c>: options, and fields of the last line.</summary>
public abstract class BattleExtra
{
    /// <summary>Its part of the usage line.</summary>
    public virtual string Options => "";

    /// <summary>Before the launcher is called.</summary>
    public virtual void Prepare(Arguments arguments) { }

    /// <summary>When the hero stands on the field.</summary>
    public virtual void Begin() { }

    /// <summary>Once a frame until the run is over, before the bot acts. Its garbage is not counted as the game's.</summary>
    public virtual void Watch() { }

    /// <summary>Once a frame; true when it has taken the controls, and the bot is to keep its hands off.</summary>
    public virtual bool Steers() => false;

    public virtual void Report(LastLine line) { }
}
