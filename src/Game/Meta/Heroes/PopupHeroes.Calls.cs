using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Heroes;

// A badge that the row has scrolled out of view shows at the row's end, and a click leads to it.
public sealed partial class PopupHeroes
{
    const float GlideSeconds = 0.3f;

    [Child] SceneObject m_CallBefore = null!;
    [Child] SceneObject m_CallBehind = null!;

    public void ClickCallBefore() => GlideTo(m_Cards.FindLast(CallsBefore));

    public void ClickCallBehind() => GlideTo(m_Cards.Find(CallsBehind));

    protected override void OnCreate() => m_CardList.Moved += ShowCalls;

    void ShowCalls()
    {
        m_CallBefore.SetActive(m_Cards.Exists(CallsBefore));
        m_CallBehind.SetActive(m_Cards.Exists(CallsBehind));
    }

    void GlideTo(ItemHero? card)
    {
        if (card is not null) m_CardList.GlideTo(PlaceOf(card), GlideSeconds);
    }

    bool CallsBefore(ItemHero card) => card.IsCalling && RightEnd(card) < m_CardList.Rect.CanvasArea.Min.X;

    bool CallsBehind(ItemHero card) => card.IsCalling && RightEnd(card) > m_CardList.Rect.CanvasArea.Max.X;

    // There the badge hangs. A card that is making its entrance has not its full size yet.
    static float RightEnd(ItemHero card) => PlaceOf(card).CanvasCenter.X + PlaceOf(card).Size.X / 2;

    static Rect PlaceOf(ItemHero card) => card.Object.Parent!.GetOrAdd<Rect>();
}
