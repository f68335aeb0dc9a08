namespace Gildrun.Engine;

/// <summary>A component that is told when the pointer, pressed on it or on anything below it, moves away.</summary>
public interface IDragHandler
{
    /// <summary>Whether it wants a drag that sets out this way; if not, one further up may.</summary>
    bool TakesDrag(Vector2 way) => true;

    void OnDragStart() { }

    /// <summary>Told in every frame of the drag, with the way since the last one.</summary>
    void OnDrag(Vector2 way) { }

    void OnDragEnd() { }
}
