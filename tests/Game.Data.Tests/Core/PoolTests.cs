/*
 * Takes pooled copies through TrashMan's recycle bins: creation ahead of use, spawning, return at
 * once or after a delay, caps, culling, scene changes and removal. A test first registers a bin
 * with the settings it is about, then spawns from the same template and compares the objects it
 * gets. The nested Spark records its creation and the place where it was enabled, which tells a
 * reused copy from a new one.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Startup;

namespace Gildrun.Tests;

public sealed class PoolTests : GameTest
{
    readonly Template m_Spark = Define("Tests/PooledSpark", """<Object type="Spark"/>""");

    /// <summary>
    /// A template that cannot be defined fails here with its path, and not later as a puzzling null
    /// in a test.
    /// </summary>
    static Template Define(string path, string xml) => Template.Define(path, xml) ?? throw new InvalidOperationException(path);

    static SceneObject Spawn(Template template, Vector2 at = default) =>
        TrashMan.spawn(template, at) ?? throw new InvalidOperationException();

    [Fact]
    public void ACopyIsCreatedOnceAndPlacedBeforeEachLife()
    {
        TrashMan.manageRecycleBin(new TrashManRecycleBin(m_Spark) { instancesToPreallocate = 1 });
        var first = Spawn(m_Spark, new Vector2(1, 2));
        TrashMan.despawn(first);
        var spark = TrashMan.spawn<Spark>(m_Spark, new Vector2(3, 4));

        Assert.Same(first, spark?.Object);
        Assert.Equal((1, new Vector2(3, 4)), (spark?.Created, spark?.EnabledAt));
    }

    [Fact]
    public void ADelayedReturnSparesTheNextLifeAndASecondReturnDestroys()
    {
        TrashMan.manageRecycleBin(new TrashManRecycleBin(m_Spark));
        var spark = Spawn(m_Spark);
        // The first timer is overtaken by the return that follows, and the second is set while the
        // copy already waits. Both would fall due 0.5 seconds into the next life, so at 0.7
        // seconds the copy must still be active; at 1.2 its own one-second timer has returned it.
        TrashMan.despawnAfterDelay(spark, 0.5f);
        TrashMan.despawn(spark);
        TrashMan.despawnAfterDelay(spark, 0.5f);
        Assert.Same(spark, Spawn(m_Spark));
        TrashMan.despawnAfterDelay(spark, 1);

        Seconds(0.7f);
        Assert.True(spark.Active);
        Seconds(0.5f);
        Assert.False(spark.Active || spark.IsDestroyed);

        // The copy already waits in its bin, so this second return destroys it and the next spawn
        // has to give another object.
        TrashMan.despawn(spark);
        Assert.True(spark.IsDestroyed);
        Assert.NotSame(spark, Spawn(m_Spark));
    }

    [Fact]
    public void AnEffectReturnsByItselfWhenItsParticlesHaveRun()
    {
        var puff = Define("Tests/PooledPuff", """<Particles effect="Death"/>""");
        var bin = new TrashManRecycleBin(puff) { instancesToPreallocate = 1, automaticallyRecycleParticleSystems = true };
        TrashMan.manageRecycleBin(bin);
        Spawn(puff);
        // After five frames the particles still run, so the copy must not be back yet.
        Frames(5);
        Assert.Equal(0, bin.WaitingCount);
        PlayUntil(() => bin.WaitingCount == 1, 5);
    }

    [Fact]
    public void ACappedBinAnswersNoneUntilACopyIsBackOrGone()
    {
        TrashMan.manageRecycleBin(new TrashManRecycleBin(m_Spark) { imposeHardLimit = true, hardLimit = 2 });
        var (returned, destroyed) = (Spawn(m_Spark), Spawn(m_Spark));
        Assert.Null(TrashMan.spawn(m_Spark));

        // Of the two places under the cap, one is freed by a return and one by destruction. Two
        // more spawns therefore succeed and the third gets null.
        TrashMan.despawn(returned);
        destroyed.Destroy();
        Assert.NotNull(TrashMan.spawn(m_Spark));
        Assert.NotNull(TrashMan.spawn(m_Spark));
        Assert.Null(TrashMan.spawn(m_Spark));
    }

    [Fact]
    public void OnlyPersistentBinsOutliveTheScene()
    {
        var coin = Define("Tests/PooledCoin", "<Object/>");
        Define("Scenes/PoolField", "<Object/>");
        // The scene is loaded before the bins are registered, so that loading it again is the
        // change they have to outlive.
        SceneConfig.LoadScene("PoolField");
        Frames();
        TrashMan.manageRecycleBin(new TrashManRecycleBin(m_Spark));
        TrashMan.manageRecycleBin(new TrashManRecycleBin(coin) { persistBetweenScenes = true });
        // Both copies belong to the persistent bin, but only the one returned before the change
        // survives; the one still in use goes with the scene.
        var (kept, leftOut) = (Spawn(coin), Spawn(coin));
        TrashMan.despawn(kept);

        SceneConfig.LoadScene("PoolField");
        Frames();

        Assert.Null(TrashMan.recycleBinFor(m_Spark));
        Assert.True(leftOut.IsDestroyed);
        Assert.Same(kept, Spawn(coin));
    }

    [Fact]
    public void CullingTakesHalfTheExcessAndBinsAreRemovedByComponent()
    {
        var bin = new TrashManRecycleBin(m_Spark) { instancesToPreallocate = 10, cullExcessPrefabs = true };
        TrashMan.manageRecycleBin(bin);
        // By now three of the ten waiting copies are gone, so a change to the culling's interval
        // or share shows here.
        Seconds(10.5f);
        Assert.Equal(7, bin.WaitingCount);

        // Spark is no EnemyController, so this call must leave its bin alone. The removal by
        // component name then takes the hidden copies too.
        TrashMan.RemoveEnemyControllerRecycleBin();
        Assert.Same(bin, TrashMan.recycleBinFor(m_Spark));
        TrashMan.RemoveRecycleBinOfComponentType(nameof(Spark));
        Assert.Empty(SceneObject.FindAll<Spark>(includeHidden: true));
    }

    [Fact]
    public void SpawningAndReturningMakeNoGarbage()
    {
        // At 60 frames a second, for instance, ten copies a frame for 0.2 seconds are about 120 in
        // use, so 200 are enough and none is created while garbage is measured.
        TrashMan.manageRecycleBin(new TrashManRecycleBin(m_Spark) { instancesToPreallocate = 200 });
        Assert.Equal(0, GarbageOf(Churn));

        void Churn()
        {
            for (int frame = 0; frame < 60; frame++)
            {
                for (int count = 0; count < 10; count++) TrashMan.despawnAfterDelay(Spawn(m_Spark), 0.2f);
                Frames();
            }
        }
    }

    /// <summary>
    /// EnabledAt takes the position at the moment of enabling, so a copy moved only afterwards
    /// would show its former place.
    /// </summary>
    public sealed class Spark : Component
    {
        public int Created { get; private set; }
        public Vector2 EnabledAt { get; private set; }

        protected override void OnCreate() => Created++;

        protected override void OnEnable() => EnabledAt = Position;
    }
}
