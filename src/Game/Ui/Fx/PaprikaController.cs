using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows a hero's peppers circling it.</summary>
public sealed class PaprikaController : Component
{
    const float turnsPerSecond = 0.4f;

    // ---- set on the template
    public SceneObject[] peppers = [];

    public void InitRoot(Transform root)
    {
        Transform.SetParent(root, keepWorld: false);
        ChangePeppers(0);
    }

    public void ChangePeppers(int level)
    {
        for (var index = 0; index < peppers.Length; index++)
            peppers[index].SetActive(index < level);
    }

    protected override void Step() => Transform.LocalRotation *= Turn.Heading(360 * turnsPerSecond * Clock.Delta);
}
