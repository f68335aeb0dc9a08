namespace Gildrun.Engine;

// Contact hooks come to the collider's own object and to the one that carries its body.
public abstract partial class Component
{
    internal void Call(Hook hook, in Collision collision)
    {
        try
        {
            switch (hook)
            {
                case Hook.TriggerEnter: OnTriggerEnter(collision.Other); break;
                case Hook.TriggerStay: OnTriggerStay(collision.Other); break;
                case Hook.TriggerExit: OnTriggerExit(collision.Other); break;
                case Hook.CollisionEnter: OnCollisionEnter(collision); break;
                case Hook.CollisionExit: OnCollisionExit(collision); break;
            }
        }
        catch (Exception failure)
        {
            Log.Error($"On{hook} of {this}", failure);
        }
    }

    protected virtual void OnTriggerEnter(Collider other) { }

    /// <summary>In each step after the one of the enter, while the two overlap.</summary>
    protected virtual void OnTriggerStay(Collider other) { }

    /// <summary>Also when one of the two was switched off, or the other hidden, pooled or destroyed.</summary>
    protected virtual void OnTriggerExit(Collider other) { }

    protected virtual void OnCollisionEnter(Collision collision) { }

    protected virtual void OnCollisionExit(Collision collision) { }
}
