using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Battle.Field;

/// <summary>Lies on the ground until it is called, then backs away a step, flies to the hero and pays.</summary>
public sealed partial class ItemDropController : Component
{
    const float StartSpeed = 10, Acceleration = 5, TopSpeed = 25, Reach = 0.5f;
    const float BackSeconds = 0.25f, BackDistance = 1;
    const float HopSeconds = 0.35f, RewardHopSeconds = 0.5f, RewardHopHeight = 1.5f;

    public ItemDropType m_ItemDropType;

    /// <summary>The pictures of its sizes or sorts, the first of which has the number <see cref="FirstLook"/>.</summary>
    public Picture[] Looks = [];
    public int FirstLook = 1;

    /// <summary>How high it hops as it falls out.</summary>
    public float HopHeight = 0.5f;

    /// <summary>How large its picture is drawn.</summary>
    public float Size = 1;

    /// <summary>Played where it is collected.</summary>
    public Template? PickEffect;

    [Child] Sprite m_Sprite = null!;
    [Child] Collider m_Collider = null!;

    State m_State;
    float m_Seconds, m_Speed;
    Vector2 m_BackFrom, m_BackTo, m_TossedFrom;
    SceneObject? m_Body;
    int m_BodyLife;

    enum State { Gone, Falling, Lying, BackingAway, Flying }

    public ItemRewardData m_RewardData { get; private set; } = new();

    /// <summary>The number of the size or sort that it shows.</summary>
    public int m_ItemNumType { get; private set; }

    public int m_ChestFromBoss { get; private set; }
    public int m_ChestNumber { get; private set; }

    /// <summary>Where it was dropped, or tossed to.</summary>
    public Vector2 m_CachePosition { get; private set; }

    /// <summary>Whether it can be collected. An item cannot, until it has been seen to land.</summary>
    public bool IS_ACTIVE => m_State != State.Gone && !(m_State == State.Falling && IsItem);

    /// <summary>Whether it is on its way to the hero.</summary>
    public bool m_IsMagnetEffect => m_State is State.BackingAway or State.Flying;

    /// <summary>Whether it was called to the hero, and has not come yet.</summary>
    public bool IsCalled { get; private set; }

    bool IsHeld => m_Body?.Lives(m_BodyLife) == true;

    bool IsItem => m_ItemDropType == ItemDropType.ItemReward;

    public void DropItem(in DropItemData data, Vector2 position)
    {
        m_RewardData.ConvertFromDropData(data);
        m_ChestFromBoss = data.isFromBoss;
        m_ChestNumber = data.chest_number;

        // Each festival brings its own.
        if (m_ItemDropType == ItemDropType.SeasonEventToken) m_Sprite.Picture = RewardLook.Of(m_RewardData).Icon;
        Drop(position);
    }

    public void DropItem(ItemRewardData data, Vector2 position)
    {
        m_ItemDropType = ItemDropType.ItemReward;
        m_RewardData = data;
        m_Sprite.Picture = RewardLook.Of(data).Icon;
        Drop(position);
    }

    /// <summary>Shows a size or sort by its number, as in <see cref="EXPItem"/> or <see cref="GoldDropType"/>.</summary>
    public void SetImage(int kind)
    {
        if (kind < FirstLook || kind >= FirstLook + Looks.Length) return;
        m_ItemNumType = kind;
        m_Sprite.Picture = Looks[kind - FirstLook];
    }

    /// <summary>Leaves it lying while that object is on the field, whoever calls it.</summary>
    public void WaitFor(SceneObject body)
    {
        m_Body = body;
        m_BodyLife = body.Life;
    }

    /// <summary>Lets it hop to another place, unless it is on its way to the hero.</summary>
    public void TossTo(Vector2 place)
    {
        if (m_State is not (State.Falling or State.Lying)) return;
        m_TossedFrom = Position;
        m_CachePosition = place;
        Hop(share: 0);
        Enter(State.Falling);
    }

    /// <summary>Calls it to the hero. One that is on its way goes on.</summary>
    public void DoStartCollected()
    {
        if (!IS_ACTIVE || m_IsMagnetEffect) return;
        IsCalled = true;
        if (IsHeld) return;

        var hero = InGameManager.Hero?.Position ?? Position;
        m_BackFrom = Position;
        m_BackTo = Position + (Position - hero).Normalized() * BackDistance;
        Hop(share: 1);
        Enter(State.BackingAway);
    }

    /// <summary>Takes it off the field, unpaid.</summary>
    public void DoAnimCollected()
    {
        if (m_State == State.Gone) return;
        Enter(State.Gone);
        InGameManager.Battle?.m_ListItemDrops.Remove(this);
        TrashMan.despawn(Object);
    }

    protected override void OnFrame()
    {
        m_Seconds += Clock.Delta;
        if (m_State == State.Falling) Fall(m_Seconds / (IsItem ? RewardHopSeconds : HopSeconds));
        else if (m_State == State.BackingAway) BackAway(m_Seconds / BackSeconds);
        else if (m_State == State.Flying && Clock.Delta > 0) Fly();
    }

    void Drop(Vector2 position)
    {
        Position = m_TossedFrom = m_CachePosition = position;
        m_RewardData.count = Math.Max(1, m_RewardData.count);
        m_Speed = StartSpeed;
        m_Body = null;
        IsCalled = false;
        Hop(share: 0);
        Enter(State.Falling);
    }

    // It takes no frames while it lies, so thousands of them cost nothing. The magnet finds it by its collider.
    void Enter(State state)
    {
        m_State = state;
        m_Seconds = 0;
        Enabled = state is not (State.Lying or State.Gone);
        m_Collider.Enabled = state is State.Falling or State.Lying;
    }

    void Fall(float share)
    {
        share = Maths.Clamp01(share);
        Hop(share);
        Position = Vector2.Lerp(m_TossedFrom, m_CachePosition, share);
        if (share < 1 || IsHeld) return;

        Enter(State.Lying);
        if (IsCalled) DoStartCollected();
    }

    void Hop(float share)
    {
        m_Sprite.Object.LocalPosition = new Vector2(0, 4 * share * (1 - share) * (IsItem ? RewardHopHeight : HopHeight));
        m_Sprite.Object.LocalScale = new Vector2(Maths.Lerp(0.3f, 1, 2 * share) * Size);
    }

    void BackAway(float share)
    {
        float left = 1 - Maths.Clamp01(share);
        Position = Vector2.Lerp(m_BackTo, m_BackFrom, left * left);
        if (share >= 1) Enter(State.Flying);
    }

    void Fly()
    {
        if (DropMagnet.Collector is not { } goal) return;
        m_Speed = MathF.Min(m_Speed + Acceleration * Clock.Delta, TopSpeed);
        Position = Maths.MoveTowards(Position, goal, m_Speed * Clock.Delta);
        if (Vector2.Distance(Position, goal) <= Reach) DoCollected();
    }
}
