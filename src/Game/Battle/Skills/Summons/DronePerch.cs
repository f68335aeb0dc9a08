namespace Gildrun.Battle.Skills;

/// <summary>The point on the hero that a skill's drone keeps to. The drone goes when the skill is stopped, which hides the perch.</summary>
public sealed class DronePerch : Component
{
    public PerkDroneController? Drone { get; private set; }

    /// <summary>Brings the drone out, unless it is out.</summary>
    public void Launch(Template? template, HeroActiveSkill skill)
    {
        if (Drone == null) Drone = PerkDroneController.Launch(template, skill, Object);
    }

    protected override void OnDisable()
    {
        if (Drone != null) Drone.DeActivate();
        Drone = null;
    }
}
