using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Modes;

// Turning so many bullets that not all of them can have their turn in one frame.
public partial class SceneStoryMode
{
    const int TurnsPerFrame = 5;

    readonly Queue<HomingRequestModel> m_HomingRequests = [];
    Routine? m_ThreadHoming;

    /// <summary>The turn waits until those before it are done.</summary>
    public void AddRequest(HomingRequestModel request) => m_HomingRequests.Enqueue(request);

    /// <summary>From now on the waiting turns are carried out. Only the first call counts.</summary>
    public void StartHoming() => m_ThreadHoming ??= Run(IHoming());

    IEnumerator<Wait> IHoming()
    {
        while (true)
        {
            for (int turn = 0; turn < TurnsPerFrame && m_HomingRequests.TryDequeue(out var request); turn++) Serve(request);
            yield return Wait.NextFrame;
        }
    }

    static void Serve(HomingRequestModel request)
    {
        var bullet = request.m_Bullet;
        if (!bullet.IS_ALIVE) return;

        if (request.m_RotateType == HomingRequestModel.RotateType.Sprite)
            bullet.m_BulletSprite?.Object.Rotation = (request.m_TargetPos - bullet.Position).Angle();
        else if (InGameManager.Hero is { } hero)
            bullet.SteerToward(hero.Position);
    }
}
