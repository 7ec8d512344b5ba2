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

    [TestCase("Gate 10", -4.5f, -24)]
    [TestCase("Area_Excercise", -36, -4)]
    [TestCase("Area_Tanks", 36, 14)]
    [TestCase("Area_MMA", 36, 50)]
    [TestCase("Area_Gas/Queue 1", 6, 6.5f)]
    [TestCase("Area_Gas/Exit", 21, 7)]
    [TestCase("Special forces", -59, 36)]
    [TestCase("Jetty 4/Boarding", 66, 54)]
    [TestCase("Jetty 1/Boat", 73, 28.6f)]
    [TestCase("Parade ground", 55, 25)]
    public void PlacesStandWhereTheGameExpectsThem(string name, float x, float z)
    {
        var place = GroundPlan.Base[name];

        Assert.That((place.X, place.Z), Is.EqualTo((x, z)));
    }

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
