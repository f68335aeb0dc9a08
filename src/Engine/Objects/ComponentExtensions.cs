namespace Gildrun.Engine;

/// <summary>Shows and hides a component's object. Extensions, so that a popup is free to mean more by the same words.</summary>
public static class ComponentExtensions
{
    public static void Show(this Component component) => component.Object.Show();

    public static void Hide(this Component component) => component.Object.Hide();
}
