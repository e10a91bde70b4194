using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows a hero's peppers: one more circles it for each level, and from the fourth on it glows.</summary>
public sealed class PaprikaController : Component
{
    const int mostSparks = 6, glowsFrom = 4;

    int level;

    // ---- set on the template: one pepper for each level, what circles, and what high levels add
    public SceneObject[] peppers = [];
    public Particles? efekat;
    public SceneObject? effect2, effect3, paprike;

    public bool active { get; private set; }

    protected override void Created() => ChangePeppers(0);

    /// <summary>What circles turns about this one, whatever way it faces.</summary>
    public void InitRoot(Transform root) => paprike?.Get<CircularVFX>()?.Init(root);

    public void ChangePeppers(int lvl)
    {
        if (lvl > level && Object.GetInParents<ObjectActor>() is var wearer && wearer is not { IsUnseen: true })
            SoundManager.PlayOneOf("pepper", Transform.Position, Mixers.Of(wearer));
        level = lvl;
        active = lvl > 0;
        for (var index = 0; index < peppers.Length; index++)
            peppers[index].SetActive(lvl > index);
        paprike?.SetActive(active);
        if (efekat != null)
            efekat.Rate = Math.Min(2 * lvl, mostSparks);
        effect2?.SetActive(lvl >= glowsFrom);
        effect3?.SetActive(lvl > glowsFrom);
    }
}
