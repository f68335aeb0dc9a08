using System.Numerics;

namespace Gildrun.Core;

public static partial class MyUtils
{
    const float PopOvershoot = 1.2f;

    /// <summary>Destroys the children that are shown, and spares hidden ones such as the pattern of a cell.</summary>
    public static void RemoveAllChildrenObject(SceneObject? parent) => parent?.DestroyChildren();

    /// <summary>Destroys the shown objects below a parent that carry a component; without a parent, those of the whole scene.</summary>
    public static void RemoveAllChildrenObject<T>(SceneObject? parent) where T : Component
    {
        foreach (var found in parent is null ? SceneObject.FindAll<T>() : parent.GetAllInChildren<T>())
            if (found.Object != parent) found.Object.Destroy();
    }

    public static void RemoveObject(SceneObject? removed) => removed?.Destroy();

    /// <summary>The root itself or the first object below it that has the name, hidden or not.</summary>
    public static SceneObject? getChildObject(SceneObject root, string name) => root.Name == name ? root : root.FindBelow(name);

    /// <summary>Switches the red dot of a button: its child "icon_notice", and the figure "Item_Noti" if it has one.</summary>
    public static void ShowNoticeOnObject(SceneObject? owner, bool isShow)
    {
        if (owner == null) return;

        owner.Find("icon_notice")?.SetActive(isShow);
        owner.Find("Item_Noti")?.Get<Figure>()?.Play(isShow ? "noti" : "idle", loop: true);
    }

    /// <summary>Whether a figure has a clip; if not, that is said in the log.</summary>
    public static bool CheckExistAnim(Figure figure, string name)
    {
        bool exists = figure.HasClip(name);
        if (!exists) Log.Warning("Anim not found: " + name);
        return exists;
    }

    /// <summary>Shows an object by growing it out of nothing, a little too far and back.</summary>
    public static Sequence AnimShowByScale(SceneObject shown, float delay = 0, float targetScale = 1)
    {
        shown.Show();
        shown.LocalScale = Vector2.Zero;
        return Tween.Sequence(shown).Pause(delay)
            .Append(shown.ScaleTo(targetScale * PopOvershoot, 0.2f))
            .Append(shown.ScaleTo(targetScale, 0.1f));
    }

    /// <summary>Swells an object and shrinks it to nothing; it stays active.</summary>
    public static Sequence AnimHideByScale(SceneObject hidden, float delay = 0) =>
        Tween.Sequence(hidden).Pause(delay)
            .Append(hidden.ScaleTo(hidden.LocalScale.X * PopOvershoot, 0.1f))
            .Append(hidden.ScaleTo(0, 0.2f));

    /// <summary>The way from one object to another, along the axes of the first.</summary>
    public static Vector2 GetTargetTransform(SceneObject start, SceneObject target) =>
        (target.Position - start.Position).Rotated(-start.Rotation);

    /// <summary>The point of the world under a point of the screen.</summary>
    public static Vector2 GetWorldPosition(Vector2 screenPosition) => Camera.Main?.ScreenToWorld(screenPosition) ?? screenPosition;
}
