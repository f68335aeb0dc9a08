using System.Numerics;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Every popup, as its template builds it for a new player.</summary>
public sealed class PopupSheet : ContactSheet
{
    const int FramesToSettle = 30;

    readonly Dictionary<string, Picture> m_Pictures = [];

    public override IEnumerable<string> Names =>
        Template.All.Where(template => !template.IsShared && template.Has<Popup>()).Select(template => template.Name).Order();

    protected override Vector2 CellSize => Canvas.ColumnSize / 2;

    protected override void Prepare(string name)
    {
        if (DBHelper.GetPlayer() is null) OfflineMgr.InitData();
        Screen.Resize(Screen.UsualWidth, Screen.UsualHeight);
        var popup = Template.Load(name)?.Instantiate();
        popup?.Show();
        for (int frame = 0; frame < FramesToSettle; frame++) Stage.Step();
        if (Screen.Capture() is { } seen) m_Pictures[name] = seen.ToPicture(name);
        popup?.DestroyNow();
    }

    protected override void DrawThing(Painter painter, string name, in Area cell)
    {
        if (m_Pictures.TryGetValue(name, out var picture)) painter.Stretch(picture, cell, Matrix3x2.Identity, Color.White);
    }
}
