namespace Gildrun.Engine;

public sealed partial class SceneObject
{
    // What any of its components has ever overridden: most objects are passed over at a glance.
    Hook m_Hooks;

    /// <summary>Tells the components, for as long as the touched object stays in the life that made the contact.</summary>
    internal void TellContact(Hook hook, in Collision collision, SceneObject touched, int life)
    {
        if ((m_Hooks & hook) == 0) return;
        for (int index = 0; index < m_Components.Count && touched.Life == life; index++)
        {
            var component = m_Components[index];
            if ((component.Kind.Hooks & hook) != 0 && component.IsLive) component.Call(hook, collision);
        }
    }
}
