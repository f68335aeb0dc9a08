using System.Numerics;

namespace Gildrun.Core;

/// <summary>Has a backdrop's picture repeat and drift, in its own lengths a second.</summary>
[Requires(typeof(Sprite))]
public sealed class ScrollingBG : Component
{
    public float m_VelocityX;
    public float m_VelocityY;
    public int m_Order;

    protected override void OnCreate()
    {
        if (Get<Sprite>() is { } sprite)
        {
            sprite.Tiled = true;
            sprite.Scroll = new Vector2(m_VelocityX, m_VelocityY);
            sprite.Order = m_Order;
        }
    }
}
