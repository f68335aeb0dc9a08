/*
 * Gives the physics tests short ways to build a scene, run it and record its contacts. Circle and
 * Wall create a named object with a collider, and Ball adds a Body to such a circle. Steps then
 * advances the stage, and an Ear added to an object writes down what that object is told until
 * Take collects it.
 */
namespace Gildrun.Tests.Collisions;

/// <summary>A test that sets up bodies and steps them.</summary>
public abstract class PhysicsTest : StageTest
{
    protected static void Steps(int count = 1)
    {
        for (int step = 0; step < count; step++) Stage.Step(Clock.PhysicsStep);
    }

    protected static CircleCollider Circle(string name, Vector2 at, float radius, Layer layer = Layer.Default, bool trigger = false)
    {
        var circle = new SceneObject(name) { Position = at, Layer = layer }.Add<CircleCollider>();
        circle.Radius = radius;
        circle.IsTrigger = trigger;
        return circle;
    }

    /// <summary>
    /// The place is the centre and the size is the full extent: a wall at y = -1 with height 1 has
    /// its top at -0.5.
    /// </summary>
    protected static BoxCollider Wall(Vector2 at, Vector2 size)
    {
        var box = new SceneObject("wall") { Position = at, Layer = Layer.Ground }.Add<BoxCollider>();
        box.Size = size;
        return box;
    }

    protected static Body Ball(string name, Vector2 at, float radius, Layer layer = Layer.Default, bool trigger = false) =>
        Circle(name, at, radius, layer, trigger).Object.Add<Body>();

    protected static void Near(Vector2 expected, Vector2 actual, float within = 0.001f) =>
        Assert.True(Vector2.Distance(expected, actual) <= within, $"{actual} is not {expected}");

    /// <summary>Writes down its contacts.</summary>
    protected sealed class Ear : Component
    {
        readonly List<string> m_Heard = [];

        public Action<Collider>? Entered { get; set; }
        /// <summary>
        /// Counts over the ear's whole life, since Take does not set it back.
        /// </summary>
        public int Stays { get; private set; }
        public Vector2 Normal { get; private set; }

        /// <summary>What was heard since the last call.</summary>
        public string Take()
        {
            string heard = string.Join(", ", m_Heard);
            m_Heard.Clear();
            return heard;
        }

        protected override void OnTriggerEnter(Collider other)
        {
            // Written down before the callback runs, so the entry is there even if the callback
            // retires the object.
            m_Heard.Add($"enter {other.Object.Name}");
            Entered?.Invoke(other);
        }

        protected override void OnTriggerStay(Collider other) => Stays++;

        protected override void OnTriggerExit(Collider other) => m_Heard.Add($"exit {other.Object.Name}");

        protected override void OnCollisionEnter(Collision collision)
        {
            m_Heard.Add($"hit {collision.Other.Object.Name}");
            Normal = collision.Normal;
        }

        protected override void OnCollisionExit(Collision collision) => m_Heard.Add($"leave {collision.Other.Object.Name}");
    }

    /// <summary>
    /// The place lies in a square, not a circle: AnyPlace(6) can be up to about 8.5 from the
    /// middle.
    /// </summary>
    protected static Vector2 AnyPlace(float within) => new(Dice.Range(-within, within), Dice.Range(-within, within));
}
