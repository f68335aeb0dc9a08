/*
 * Slides one reusable object along the dash at the dash's own speed, then hides it; a new start
 * first ends the old one.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Characters;

/// <summary>The streak of a sideways dash.</summary>
public sealed class FXBlink : Component
{
    const float FadesIn = 0.2f;

    public void StartEffect(Vector2 startPos, MoveDirect direct, float speed, float time)
    {
        EndEffect();
        Position = startPos;
        Object.LocalScale = new Vector2(direct == MoveDirect.Left ? -1 : 1, 1);
        Object.Show();
        Object.MoveBy(new Vector2(speed * time * (int)direct, 0), time).Eased(Ease.Linear);
        // The streak outlasts its slide by 0.2 seconds: a dash of 0.3 is hidden at 0.5.
        After(nameof(EndEffect), time + FadesIn, EndEffect);
    }

    public void EndEffect()
    {
        CancelCalls();
        Tween.KillAll(Object);
        Object.Hide();
    }
}
