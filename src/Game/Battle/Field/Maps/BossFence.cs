using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Field;

/// <summary>The posts that shut the hero in with a boss: a ring, or two rows from wall to wall.</summary>
public sealed class BossFence : Component
{
    const string PostFolder = "Prefabs/Gameplay/Characters/Enemy/";
    const int PostBin = 100, GroupID = int.MinValue;
    const float DamagePerScale = 5, FinalBlow = 1000, BarrierThickness = 1;
    const float BiteWidth = 0.8f;

    /// <summary>
    /// The posts stand out of the barrier by so little that the hero touches them and is hurt, but slides on and is not caught between two.
    /// </summary>
    const float PostsStandOut = 0.02f;

    public FenceType m_FenceType;
    public bool m_IsCircularFence = true;
    public int m_CircularNum = 48, m_CircularRadius = 5;
    public float m_HalfWidth = 10, m_HalfHeight = 10;
    public int m_HorizontalNum = 5, m_VerticalNum = 5;
    public bool m_HasSide;

    /// <summary>The themes whose fences are thorns.</summary>
    public string[] ThornThemes = [];

    public readonly List<E_Fence> m_ListFence = [];

    [Child] SceneObject m_Barrier = null!;

    public Vector2 m_CenterPos { get; private set; }

    Template? Post => Template.Load(PostFolder + (m_FenceType == FenceType.Thorn ? "ThornFence" : "WoodenFence"));

    /// <summary>Takes the look of a map. Between walls it becomes two rows, with posts as far apart as in the ring.</summary>
    public void FitTo(MapControllerGenerate map, string theme)
    {
        if (ThornThemes.Contains(theme)) m_FenceType = FenceType.Thorn;
        GamePrefabManager.CreateRecyleBin(Post, PostBin);
        Assets.PreloadArtOf([Post]);
        if (!map.m_LimitX) return;
        float spacing = MathF.Tau * m_CircularRadius / m_CircularNum;
        m_IsCircularFence = false;
        m_HasSide = false;
        m_HalfWidth = (map.Inside.Width - spacing) / 2;
        m_HorizontalNum = (int)MathF.Round(map.Inside.Width / spacing);
    }

    public void ResetFence() => m_CenterPos = Position;

    public void ShowFence()
    {
        ResetFence();
        RemovePosts();
        Object.Show();

        // Two duellists are to be hurt by each other alone.
        float damage = InGameManager.IsPVP() ? 0 : GameDataManager.getInstance().CalcEnemyScaleState() * DamagePerScale;
        foreach (var place in m_IsCircularFence ? Ring() : Rectangle())
        {
            if (Fixtures.Place<E_Fence>(Post, m_CenterPos + place, GroupID, damage) is not { } post) continue;
            post.m_OnBite = Bite;
            post.m_DMGMelee = 0;
            m_ListFence.Add(post);
        }

        // It rises at the feet of a hero whose player looks at the boss.
        After(nameof(Sharpen), BossFight.EntranceSeconds, () => Sharpen(damage));
        BuildBarrier();
    }

    /// <summary>Whether a point is inside the fence or at most a margin outside.</summary>
    public bool Encloses(Vector2 point, float margin = 0) => m_IsCircularFence
        ? Vector2.Distance(point, m_CenterPos) <= m_CircularRadius + margin
        : Area.Around(m_CenterPos, 2 * new Vector2(m_HalfWidth, m_HalfHeight)).Grown(margin).Contains(point);

    public void HideFence()
    {
        RemovePosts();
        Object.Hide();
    }

    /// <summary>Fells every post, so that each leaves its EXP.</summary>
    public void YieldExp()
    {
        foreach (var post in m_ListFence.ToArray()) post.DoDie(FinalBlow, DamType.Bullet, true);
        m_ListFence.Clear();
    }

    void Sharpen(float damage)
    {
        foreach (var post in m_ListFence) post.m_DMGMelee = damage;
    }

    // The hero hides the post that he leans on, so its neighbours snap with it.
    void Bite(E_Fence bitten)
    {
        foreach (var post in m_ListFence)
            if (Vector2.Distance(post.Position, bitten.Position) < BiteWidth) post.Snap();
        SoundConfig.getInstance().PlaySoundFenceBite();
        InGameManager.Hero?.Teach(TutorialItem.Fence);
    }

    void RemovePosts()
    {
        foreach (var post in m_ListFence.Where(post => post != null && post.Object.Active)) TrashMan.despawn(post.Object);
        m_ListFence.Clear();
    }

    IEnumerable<Vector2> Ring() =>
        Enumerable.Range(0, m_CircularNum).Select(i => Maths.Direction(360f * i / m_CircularNum) * m_CircularRadius);

    IEnumerable<Vector2> Rectangle()
    {
        var lastColumn = m_HorizontalNum - 1;
        var lastRow = m_VerticalNum - 1;
        if (lastColumn < 1 || lastRow < 1) return [];
        return from row in Enumerable.Range(0, m_VerticalNum)
               from column in Enumerable.Range(0, m_HorizontalNum)
               where row % lastRow == 0 || m_HasSide && column % lastColumn == 0
               select new Vector2(m_HalfWidth * (2f * column / lastColumn - 1), m_HalfHeight * (2f * row / lastRow - 1));
    }

    // Posts have gaps. This has none, and is ground to whatever bounces or turns back.
    void BuildBarrier()
    {
        m_Barrier.DestroyChildren();
        if (m_ListFence is not [{ } first, ..] || first.Get<CircleCollider>() is not { } post) return;

        m_Barrier.LocalPosition = post.Offset;
        float inward = post.Radius - PostsStandOut;
        if (m_IsCircularFence)
        {
            float length = MathF.Tau * (m_CircularRadius + BarrierThickness) / m_CircularNum;
            for (int i = 0; i < m_CircularNum; i++) AddPlank(360f * i / m_CircularNum, m_CircularRadius - inward, length);
            return;
        }
        for (int side = 0; side < 4; side++)
        {
            if (side % 2 == 1) AddPlank(90 * side, m_HalfHeight - inward, 2 * (m_HalfWidth + BarrierThickness));
            else if (m_HasSide) AddPlank(90 * side, m_HalfWidth - inward, 2 * (m_HalfHeight + BarrierThickness));
        }
    }

    void AddPlank(float angle, float distance, float length)
    {
        var plank = new SceneObject("Plank", m_Barrier) { Layer = Layer.Ground, Tag = GameTag.GROUND, LocalRotation = angle };
        plank.LocalPosition = Maths.Direction(angle) * (distance + BarrierThickness / 2);
        plank.Add<BoxCollider>().Size = new Vector2(BarrierThickness, length);
    }
}

/// <summary>What the posts of a boss fence are made of.</summary>
public enum FenceType { Wooden, Thorn }
