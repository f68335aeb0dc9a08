/*
 * Runs one shot as a chain of three queued clips. Deploy hangs the cannon on the camera and starts
 * the chain; the clips' fire event makes the skill shoot, and the end of the last clip calls End,
 * which hides the cannon and returns it to the skill's object. Until then OnFrame renews its place
 * and aim. Shooting and End both need the skill that Deploy stores.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>A cannon at an edge of the view: it appears, fires once along its angle, and goes.</summary>
public sealed class PirateCannon : Component
{
    const string AppearAnim = "appear", AttackAnim = "atk", DisappearAnim = "disappear";
    const string FireEvent = "fire", AimBone = "aim_target", FireBone = "Fire_Point";

    // Shares of the view's height, clear of the HUD.
    const float TopHeight = 0.7f, BottomHeight = 0.25f;
    const float AimReach = 20;

    public float m_ShootingAngle;
    public CannonPlacement m_PlacementPosition;

    [Child] Figure m_CannonAnimation = null!;

    PirateCannonSkill? m_Skill;

    bool IsLeft => m_PlacementPosition is CannonPlacement.TopLeft or CannonPlacement.BottomLeft;
    bool IsTop => m_PlacementPosition is CannonPlacement.TopLeft or CannonPlacement.TopRight;
    Vector2 Direction => Maths.Direction(m_ShootingAngle);

    public void Deploy(PirateCannonSkill skill)
    {
        if (Camera.Main is not { } camera) return;
        m_Skill = skill;

        // On the hero it would tremble with his steps.
        Object.SetParent(camera.Object, keepPlace: false);
        Object.Show();
        // A cannon on the left edge faces right, into the view.
        m_CannonAnimation.FacesLeft = !IsLeft;
        m_CannonAnimation.Rest();
        m_CannonAnimation.Play(AppearAnim, blend: 0);
        m_CannonAnimation.Queue(AttackAnim);
        m_CannonAnimation.Queue(DisappearAnim);
        // Places it at once, so that it need not wait for the next OnFrame.
        KeepPlace();
    }

    public void End()
    {
        if (m_Skill == null) return;
        Object.Hide();
        Object.SetParent(m_Skill.Object, keepPlace: false);
    }

    protected override IEnumerable<string> Check() => m_CannonAnimation.Lacks(AppearAnim, AttackAnim, DisappearAnim);

    protected override void OnCreate()
    {
        m_CannonAnimation.Happened += OnClipEvent;
        m_CannonAnimation.Completed += OnClipCompleted;
    }

    protected override void OnFrame()
    {
        // With no skill there is no object to go back to, so it removes itself.
        if (m_Skill == null) Object.Destroy();
        else KeepPlace();
    }

    void KeepPlace()
    {
        if (Camera.Main is not { } camera) return;
        // In shares of the view: BottomRight gives (1, 0.25), TopLeft (0, 0.7).
        Position = camera.View.At(new Vector2(IsLeft ? 0 : 1, IsTop ? TopHeight : BottomHeight));
        // The bone is set anew with each move, 20 units along the shooting angle, so the barrel
        // keeps its direction while the camera travels.
        m_CannonAnimation.PlaceBone(AimBone, Position + Direction * AimReach);
    }

    void OnClipEvent(ClipPlay play, string name)
    {
        if (name != FireEvent || m_Skill == null) return;
        SoundConfig.getInstance().PlaySoundCannon();
        m_Skill.Shoot(m_CannonAnimation.BonePosition(FireBone), Direction);
    }

    void OnClipCompleted(ClipPlay play)
    {
        // The appear and attack clips complete here too, and must not end it.
        if (play.Name == DisappearAnim) End();
    }
}

/// <summary>Where at the view's edges a cannon stands.</summary>
public enum CannonPlacement { TopLeft, BottomLeft, TopRight, BottomRight }
