/*
 * Picks a camera width from the wave type and the evolved-skill flag, clamps it to the configured
 * limits, and gives it to the camera and to the run state that depends on it.
 */
using Gildrun.Config;

namespace Gildrun.Battle.Run;

/// <summary>Zooms the view for a kind of wave: wider for crowds and bosses, and wider again once a skill has evolved.</summary>
public static class WaveCamera
{
    const float ZoomSeconds = 0.5f;

    public static void DoSetupCamera(WaveType type, CameraProperty following, bool immediate = false)
    {
        var run = GameDataManager.getInstance();
        var manager = InGameManager.getInstance();
        var tuning = GameConfigManager.getInstance();
        var view = following.Clone();
        view.m_CameraWidth = Math.Clamp(GetCamWidth(type, run.m_EvolvedSkill, tuning), tuning.CF_MIN_CAM_WIDTH, tuning.CF_MAX_CAM_WIDTH);
        manager.CAMERA_WIDTH = view.m_CameraWidth;
        // The scale is the width over the normal wave's, never below 1: with a normal width of 10,
        // a view of 15 gives 1.5 and one of 8 gives 1.
        run.m_CameraRatioScale = MathF.Max(1, view.m_CameraWidth / tuning.CF_CAM_WIDTH_NORMAL_WAVE);
        if (manager.m_Cam != null) manager.m_Cam.SetCameraProperties(view, immediate, ZoomSeconds);
    }

    static float GetCamWidth(WaveType type, bool evolved, GameConfigManager tuning) => type switch
    {
        WaveType.Boss => evolved ? tuning.CF_CAM_WIDTH_BOSS_WAVE_WITH_MAX : tuning.CF_CAM_WIDTH_BOSS_WAVE,
        WaveType.Big => evolved ? tuning.CF_CAM_WIDTH_HUGE_WAVE_WITH_MAX : tuning.CF_CAM_WIDTH_HUGE_WAVE,
        _ => evolved ? tuning.CF_CAM_WIDTH_NORMAL_WAVE_WITH_MAX : tuning.CF_CAM_WIDTH_NORMAL_WAVE,
    };
}
