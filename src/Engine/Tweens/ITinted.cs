namespace Gildrun.Engine;

/// <summary>A component with a colour, which can be tweened.</summary>
public interface ITinted
{
    SceneObject Object { get; }
    Color Color { get; set; }
}
