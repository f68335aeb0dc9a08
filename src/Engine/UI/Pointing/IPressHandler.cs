namespace Gildrun.Engine;

/// <summary>A component that is told of the pointer on its rectangle, unless something below it takes the press.</summary>
public interface IPressHandler
{
    void OnPointerDown() { }

    /// <summary>The press is over: released anywhere, or turned into a drag of something around it.</summary>
    void OnPointerUp() { }

    /// <summary>The pointer was released where it was pressed.</summary>
    void OnPointerClick() { }
}
