namespace Gildrun.Engine;

/// <summary>Decides where the pointer can meet its object and all below it.</summary>
interface IPointerFilter
{
    bool LetsIn(Vector2 point);
}
