namespace Gildrun.Engine;

/// <summary>A component with work to do after its rectangle or its content has changed.</summary>
interface IArranged
{
    bool IsLive { get; }

    void Arrange();
}
