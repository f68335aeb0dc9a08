/*
 * Puts a hero on a field and holds him there until the mission is started. OnStart has LoadHero
 * build him from the saved hero data, place him and stop his controls, while the camera follows
 * the start trigger. StartMission then switches that trigger off, gives the player control and
 * turns the camera to the hero. If the data or the prefab cannot be loaded, m_Hero stays null and
 * the mission cannot start.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.Equipment;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>A field without a run: the hero waits until he touches the start zone, and nothing is counted or paid.</summary>
public sealed class SceneCampaign : MyScene
{
    [Child] GameCameraController m_CameraController = null!;
    [Child] SceneObject m_HeroStartPos = null!;
    [Child] SceneObject m_HeroParent = null!;
    [Child] Collider m_TriggerDetectHero = null!;
    [Child] HeroControlEventHandler m_HeroControlEventHandler = null!;
    [Child] SceneObject m_UIGameOver = null!;

    public HeroController? m_Hero { get; private set; }
    public bool m_IsStartMission { get; private set; }

    public void StartMission()
    {
        // A second call does nothing, so the hero's state is reset only once.
        if (m_IsStartMission || m_Hero is null) return;
        m_IsStartMission = true;
        m_TriggerDetectHero.Enabled = false;
        m_Hero.StartControl(resetState: true);
        m_CameraController.StartFollow(m_Hero.Object);
    }

    public void OnClickHome() => SceneConfig.LoadScene(SceneConfig.SCENE_HOME, showLoading: true);

    public void OnClickReplay() => SceneEquipment.Open();

    protected override void OnStart()
    {
        base.OnStart();
        UIHeader.ForceHide();
        LoadHero();
        m_CameraController.StartFollow(m_TriggerDetectHero.Object);
    }

    void LoadHero()
    {
        if (GameDataManager.getInstance().LoadHeroData() is not { } model) return;
        m_Hero = GameUtils.LoadPrefabHero(model)?.Instantiate<HeroController>(m_HeroParent);
        if (m_Hero is null) return;

        m_Hero.Position = m_HeroStartPos.Position;
        m_Hero.SetHeroControl(m_HeroControlEventHandler);
        m_Hero.SetHeroData(model, isInGame: false);
        // He stands still from here until StartMission calls StartControl.
        m_Hero.StopControl();
        m_Hero.m_OnHeroDie += _ => m_UIGameOver.Show();
    }
}
