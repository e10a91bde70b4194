/*
 * Keys are turned into changes of the shared MapFollow, which holds the target, pitch, distance
 * and angle of the match camera. Started takes down its values for the resets and then has it
 * follow freeTarget, an invisible point that the arrows push over the ground. Each frame handles
 * at most one command key through Act, then the arrows on their own, so both can work at once.
 * Started has to run before the other methods, as they use follow without asking whether it is
 * there.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Leads the match camera by hand, where the match has no panels: digits follow a hero, minus leaves him, arrows move on,
/// the number pad changes height, distance and direction.
/// </summary>
public sealed class testCameraTarget : Component
{
    static readonly Key[] keys = Enum.GetValues<Key>();

    public Transform? freeTarget;
    public float freeTargetSpeed = 1, freeTargetSpeedMax = 2, freeTargetStep = 0.1f;
    public float angleStep = 1, angleMin, angleMax = 90;
    public float distanceStep = 0.5f, distanceMin, distanceMax = 50;
    public float orientationStep = 1;
    public CameraSwitcher? cameraSwitcher;

    public Transform? prevTarget { get; private set; }
    public Vector2 inputVector { get; private set; }

    MapFollow follow = null!;
    float pitchInitial, distanceInitial, orientationInitial;

    protected override void Started()
    {
        follow = MapFollow.Instance!;
        freeTarget ??= new SceneObject("Camera free target").Transform;
        prevTarget = follow.targetObject;
        // Read before a key can change them: Keypad5 and Backspace go back to these three.
        pitchInitial = follow.Pitch;
        distanceInitial = follow.Distance;
        orientationInitial = follow.Angle;
        cameraSwitcher.OrNull()?.SwitchToTotal();
        cameraSwitcher.OrNull()?.SwitchToCharacter();
        changeTarget(freeTarget);
    }

    protected override void Frame()
    {
        if (GameVars.wUI)
            return;
        // This asks for keys that are held, not just pressed, so a step is repeated in each frame
        // until the key is let go.
        if (detectPressedKeyOrButton() is { } key)
            Act(key);
        inputVector = new(Axis(Key.Right, Key.Left), Axis(Key.Up, Key.Down));
        moveFreeTarget(inputVector.X, inputVector.Y);
    }

    void Act(Key key)
    {
        switch (key)
        {
            // The digit is the index in the list: 0 is the first hero, 3 the fourth. A digit past
            // the end finds null and leaves the target as it was.
            case >= Key.D0 and <= Key.D9:
                if (GameVars.heroesList.ElementAtOrDefault(key - Key.D0) is { } hero)
                    changeTarget(hero.meshTransform);
                break;
            case Key.Minus:
                // The free target is moved to the one being followed before it takes over, so the
                // view goes on from there instead of jumping to where the arrows last left it.
                // Without a target it starts at the origin.
                freeTarget!.Position = follow.targetObject?.Position ?? Vector3.Zero;
                changeTarget(freeTarget);
                break;
            case Key.LeftBracket: changeTargetSpeed(-freeTargetStep); break;
            case Key.RightBracket: changeTargetSpeed(freeTargetStep); break;
            case Key.Keypad8: changeAngle(-angleStep); break;
            case Key.Keypad2: changeAngle(angleStep); break;
            case Key.Keypad7: changeDistance(distanceStep); break;
            case Key.Keypad1: changeDistance(-distanceStep); break;
            case Key.Keypad4: changeOrientation(-orientationStep); break;
            case Key.Keypad6: changeOrientation(orientationStep); break;
            case Key.Keypad5: resetOrientation(); break;
            case Key.Backspace:
                resetAngle();
                resetDistance();
                break;
        }
    }

    /// <summary>
    /// Both keys held cancel out to 0; one alone gives 1 or -1.
    /// </summary>
    static float Axis(Key more, Key less) => (Input.IsDown(more) ? 1 : 0) - (Input.IsDown(less) ? 1 : 0);

    /// <summary>The first in the table of keys that is held, whether it means something here or not.</summary>
    public static Key? detectPressedKeyOrButton()
    {
        // The keys come in the order of their numeric values, and the first that is held wins. A
        // held key without a meaning here therefore blocks a command key that comes after it.
        foreach (var key in keys)
            if (Input.IsDown(key))
                return key;
        return null;
    }

    public void changeTarget(Transform target) => follow.targetObject = target;
    /// <summary>
    /// The smallest speed is one step, not zero: at 0.1 another step down stays at 0.1, so the
    /// arrows keep working.
    /// </summary>
    public void changeTargetSpeed(float step) => freeTargetSpeed = Math.Clamp(freeTargetSpeed + step, freeTargetStep, freeTargetSpeedMax);
    public void changeAngle(float step) => follow.CameraPitch(Math.Clamp(follow.Pitch + step, angleMin, angleMax));
    public void changeDistance(float step) => follow.CameraDistance(Math.Clamp(follow.Distance + step, distanceMin, distanceMax));
    /// <summary>
    /// The speed of the free target scales turning as well: at speed 2 a step of 1 turns by 2.
    /// Unlike pitch and distance, the angle has no limits here.
    /// </summary>
    public void changeOrientation(float step) => follow.Angle += freeTargetSpeed * step;
    public void resetOrientation() => follow.Angle = orientationInitial;
    public void resetAngle() => follow.CameraPitch(pitchInitial);
    public void resetDistance() => follow.CameraDistance(distanceInitial);

    public void moveFreeTarget(float x, float y)
    {
        // Only the camera's heading is used, not its pitch, so the up arrow moves away from the
        // viewer and stays level however steeply the camera looks. The point moves even while a
        // hero is followed, but minus then overwrites its place.
        if (x != 0 || y != 0)
            freeTarget!.Position = correctPositionForMiniMapCamera(freeTarget.Position
                + Vector3.Transform(new(x, 0, y), Turn.Heading(follow._camera.Transform.Euler.Y)) * freeTargetSpeed);
    }

    public Vector3 correctPositionForMiniMapCamera(Vector3 position) => follow.limitCameraPosition(position);
}
