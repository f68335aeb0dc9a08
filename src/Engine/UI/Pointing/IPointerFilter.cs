namespace Gildrun.Engine;

/// <summary>Decides where the pointer can meet its object and all below it.</summary>
public interface IPointerFilter
{
    bool LetsIn(Vector2 point);
}
