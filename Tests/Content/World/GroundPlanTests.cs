/*
 * Checks that the ground plan refuses two places of one name, and that each row of the base has
 * all its places.
 */
using Content;

namespace Tests.Content.World;

public class GroundPlanTests
{
    [Test]
    public void TwoPlacesOfOneNameAreAnErrorThatShowsBoth()
    {
        Place here = new("Well", 1, 2), there = new("Well", 30, 40);

        Assert.That(() => new GroundPlan([here, there], []), Throws.ArgumentException.With.Message.Contains("'Well' at (1, 2)").And.Message.Contains("'Well' at (30, 40)"));
    }

    /// <summary>
    /// Counts are written out by hand, so whoever adds a place to a row, say an eleventh gate,
    /// changes its number here too.
    /// </summary>
    [TestCase("Getting off", 6)]
    [TestCase("Gate", 10)]
    [TestCase("Gate 7/Place", 8)]
    [TestCase("Area_Snow/Queue", 8)]
    [TestCase("Parade ground/Place", 15)]
    [TestCase("Jetty", 4)]
    [TestCase("Ferry/Getting off", 6)]
    [TestCase("Hero", 13)]
    [TestCase("Statue", 11)]
    [TestCase("Turning away", 3)]
    public void RowsAreComplete(string name, int count) => Assert.That(GroundPlan.Base.Row(name).Count(), Is.EqualTo(count));
}
