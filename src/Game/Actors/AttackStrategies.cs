namespace Ruckus.Game;

/// <summary>The strike animations of one weapon; an ability may swap them for a while.</summary>
public sealed class AnimationControllerAttackStrategy(params string[] original)
{
    string[] animationSet = [.. original];

    public void ChangeAttackStrategy(params string[] triggers) => animationSet = triggers;
    public void BacktoOriginalSetForWeapon() => animationSet = [.. original];
    public string GetAttackHash() => animationSet[0];
}

/// <summary>Chooses the animation of the next basic attack.</summary>
public interface IAnimatorBasicAttackControllerStrategy
{
    string GetAttackHash();
    void SetNewSetOfAnimation(IChangerBasicAnimationStrategy scenario);
}

public interface IChangeBasicAnimationScenario
{
    void ForceBackToStandardSet();
}

/// <summary>Hands out other animations for a series of basic attacks, or for good.</summary>
public interface IChangerBasicAnimationStrategy : IChangeBasicAnimationScenario
{
    /// <summary>The next animation, or none once the series is over.</summary>
    string? Next();
}

/// <summary>Goes round the basic attack's animations, unless an ability has others.</summary>
public sealed class AnimatorBasicAttackControllerSwitcher(string[] animations) : IAnimatorBasicAttackControllerStrategy
{
    IChangerBasicAnimationStrategy? changer;
    int next;

    public string GetAttackHash()
    {
        if (changer?.Next() is { } special)
            return special;
        changer = null;
        return animations[next++ % animations.Length];
    }

    public void SetNewSetOfAnimation(IChangerBasicAnimationStrategy scenario) => changer = scenario;
}
